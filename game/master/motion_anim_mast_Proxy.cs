using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class motion_anim_mast_Proxy : SingletonProxy<motion_anim_mast_Proxy, motion_anim_mast_VOs, motion_anim_mast_VO>
{
}
