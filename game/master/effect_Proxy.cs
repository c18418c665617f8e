namespace Tomoshibi;

/// <summary>The position of a row in the whole table names the effect among players of one battle.</summary>
public sealed class effect_Proxy : ActionProxy<effect_Proxy, effect_VOs, effect_VO>
{
    public static effect_VOs? Get_effect_VOs() => Asset;

    public static effect_VO? GetEffectMasterFromID(string a_chara_id) => FirstOf(a_chara_id);

    protected override ActionRows<effect_VO> Index(List<effect_VO> rows) =>
        ActionRows<effect_VO>.Create(rows, static row => row.chara_id, static row => row.id);
}
