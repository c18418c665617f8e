/*
 * Ties the zoom rectangle rows to StaticProxy, adding no lookup.
 */
using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class chara_zoom_rect_mast_Proxy : StaticProxy<chara_zoom_rect_mast_Proxy, chara_zoom_rect_mast_VOs, chara_zoom_rect_mast_VO>
{
}
