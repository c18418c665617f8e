namespace Tomoshibi;

/// <summary>The position of a row in the whole table names the attack among players of one battle.</summary>
public sealed class attack_Proxy : ActionProxy<attack_Proxy, attack_VOs, attack_VO>
{
    public static attack_VOs? Get_attack_VOs() => Asset;

    public static attack_VO? GetAttackMasterFromID(string a_chara_id) => FirstOf(a_chara_id);

    protected override ActionRows<attack_VO> Index(List<attack_VO> rows) =>
        ActionRows<attack_VO>.Create(rows, static row => row.chara_id, static row => row.id);
}
