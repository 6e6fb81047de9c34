import { TripPicker } from './trip-picker'

/** 选择业务单据: deliveries and returns for the same trip */
export default class ChooseDeliveriesAndReturns extends TripPicker {}
