import { pairs } from '.'

/** 服务记录: `jsr` of the page is who was there; who has saved it last travels beside. */
export default pairs('detailId=id rowno fwrq=day fwzy=jsr lxr lxfs fwnr=note fwjd=progress xcfwrq=next')
