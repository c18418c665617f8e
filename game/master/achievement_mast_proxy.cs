using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class achievement_mast_proxy : SingletonProxy<achievement_mast_proxy, achievement_mast_VOs, achievement_mast_VO>
{
}
