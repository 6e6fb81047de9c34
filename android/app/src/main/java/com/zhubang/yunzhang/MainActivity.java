package com.zhubang.yunzhang;

import com.getcapacitor.BridgeActivity;

public class MainActivity extends BridgeActivity {}
