namespace Tomoshibi;

/// <summary>What a racer holds, on the button that uses it.</summary>
public sealed class BattlePvpUIItemButtonView
{
    BattlePvpUICtrl m_Parent = null!;
    BattleUISuperSkillButton m_SuperSkillButton = null!;

    public void Init(BattlePvpUICtrl parent, BattleUISuperSkillButton superSkillButton) => (m_Parent, m_SuperSkillButton) = (parent, superSkillButton);
    public void OnGetItem(PVP_ITEM_TYPE item) => m_SuperSkillButton.ImageIcon.Sprite = m_Parent.PvpItemIcons[(int)item];
}
