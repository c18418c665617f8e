using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class internal_load_scenario_Proxy : BuiltInProxy<internal_load_scenario_Proxy, load_scenario_mast_VOs, load_scenario_mast_VO>
{
}
