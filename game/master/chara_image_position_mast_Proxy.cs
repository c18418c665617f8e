using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class chara_image_position_mast_Proxy : StaticProxy<chara_image_position_mast_Proxy, chara_image_position_mast_VOs, chara_image_position_mast_VO>
{
}
