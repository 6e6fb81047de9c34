package com.zhubang.yunzhang;

import android.content.Context;
import android.net.wifi.ScanResult;
import android.net.wifi.WifiManager;
import com.getcapacitor.JSArray;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;

/** Tells the networks of the phone's latest Wi-Fi scan with their BSSIDs, by which the staff clock in. */
@CapacitorPlugin(name = "WifiScan")
public class WifiScanPlugin extends Plugin {

    @PluginMethod
    public void networks(PluginCall call) {
        WifiManager wifi = (WifiManager) getContext().getApplicationContext().getSystemService(Context.WIFI_SERVICE);
        JSArray networks = new JSArray();
        try {
            for (ScanResult result : wifi.getScanResults()) {
                networks.put(new JSObject().put("ssid", result.SSID).put("bssid", result.BSSID));
            }
        } catch (SecurityException error) {
            call.reject("No permission to read the Wi-Fi scan", error);
            return;
        }
        call.resolve(new JSObject().put("networks", networks));
    }
}
