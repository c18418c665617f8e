/*
 * Turns a list of enemy ids into up to five element icons for what those enemies are weak to. Init
 * builds the icons and hides the panel, and must come before UpdateWeaknessElementIcon, which
 * reuses them and shows the panel if it finds a weakness.
 */
namespace Tomoshibi;

/// <summary>The lights that a quest's lords can't stand.</summary>
public sealed class QuestBossWeaknessViewCtrl : Component
{
    const int BOSS_WEAKNESS_ELEMENT_ICON_LENGTH = 5;
    const float ELEMENT_ICON_SIZE = 30f;

    [Wired] Node m_ElementIconGridObj = null!;
    [Wired] Text m_BossWeaknessText = null!;
    readonly List<AttributeElementIconCtrl> m_AttributeElementIconList = [];

    protected override void Awake() => m_BossWeaknessText.Value = text_mast_Proxy.Get_string("WEAKPOINT_DIALOG_NAME");

    public void Init()
    {
        // Tops up instead of rebuilding, so the dialog can call this at every display without
        // piling up icons.
        while (m_AttributeElementIconList.Count < BOSS_WEAKNESS_ELEMENT_ICON_LENGTH)
        {
            var icon = AttributeElementIconCtrl.Instance(m_ElementIconGridObj);
            icon.SetSize(ELEMENT_ICON_SIZE, ELEMENT_ICON_SIZE);
            m_AttributeElementIconList.Add(icon);
        }
        Node.Active = false;
    }

    public void UpdateWeaknessElementIcon(List<string>? enemyIDList)
    {
        foreach (var icon in m_AttributeElementIconList)
            icon.SetActiveAndReset(false);
        // Null means that the list was never set, and the panel keeps the state it had; an empty
        // list is ordinary and ends in hiding it.
        if (enemyIDList is null)
        {
            Log.Error("boss ID list is NULL");
            return;
        }
        // Ids without a row are skipped, and a weakness shared by several enemies or races takes
        // one icon.
        ATTACK_ELEMENT[] weak = [.. enemyIDList.Select(enemy_mast_Proxy.Get_enemy_mast_VO_From_enemy_id).Where(static row => row is not null)
            .SelectMany(static row => compatibility_mast_Proxy.GetWeakPointTypes(row!.races.Split(','))).Select(BattleUtili.StringToAttackElement).Distinct()];
        if (weak.Length > m_AttributeElementIconList.Count)
            Log.Warning("弱点属性が5個より多いため弱点アイコンが全て表示されていないです");
        for (var i = 0; i < Math.Min(weak.Length, m_AttributeElementIconList.Count); i++)
        {
            m_AttributeElementIconList[i].SetActiveAndReset(true);
            m_AttributeElementIconList[i].Init(weak[i]);
        }
        Node.Active = weak.Length > 0;
    }

    public void SetDisabledColor(bool isDisabled)
    {
        foreach (var icon in m_AttributeElementIconList)
            icon.SetDisabledColor(isDisabled);
    }
}
