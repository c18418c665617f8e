using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class accessory_rebirth_cost_mast_Proxy : SingletonProxy<accessory_rebirth_cost_mast_Proxy, accessory_rebirth_cost_mast_VOs, accessory_rebirth_cost_mast_VO>
{
}
