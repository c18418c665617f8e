using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class chara_touch_rect_mast_Proxy : StaticProxy<chara_touch_rect_mast_Proxy, chara_touch_rect_mast_VOs, chara_touch_rect_mast_VO>
{
}
