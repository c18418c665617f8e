/*
 * Checks a level or rank typed in for the character chosen in the list of CharaDebugPanel, and
 * closes the panel if it is acceptable. A separate button flips SVO.m_CharaReviseFreeFlg, and its
 * colour and title follow that flag.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>A person's level and rank.</summary>
public sealed class SetCharaLevelDebugMenuCtrl : CharaDebugPanel
{
    public enum CHECKMODE { LEVEL, RANK }

    static readonly Color green = Color.FromBytes(60, 160, 90), grey = Color.FromBytes(120, 120, 120);

    [Wired] InputField m_LevelInputField = null!, m_RankInputField = null!;
    [Wired] ButtonCtrl m_ReviseFreeButton = null!;

    protected override void Awake()
    {
        SA.m_SetCharaLevelDebugMenuCtrl = this;
        // The flag lives in SVO and not in this panel, so the button has to be matched to it on
        // waking.
        ChangeButtonProperty();
        base.Awake();
    }

    /// <summary>Lamps light up in any order while it is on.</summary>
    public void OnClickSetReviseActive()
    {
        SVO.m_CharaReviseFreeFlg = !SVO.m_CharaReviseFreeFlg;
        ChangeButtonProperty();
    }

    public void OnClickSetLv()
    {
        if (CheckValue(CHECKMODE.LEVEL))
            CloseRq();
    }

    public void OnClickSetRank()
    {
        if (CheckValue(CHECKMODE.RANK))
            CloseRq();
    }

    /// <summary>
    /// Checks in order: a character and a text are there, the player owns the character, and the
    /// number is in range. Each of these refusals opens a dialog through Refuse and gives false.
    /// </summary>
    public bool CheckValue(CHECKMODE mode)
    {
        var text = (mode == CHECKMODE.LEVEL ? m_LevelInputField : m_RankInputField).Value;
        if (m_chara_id.Length == 0 || text.Length == 0)
            return Refuse("入力すべき内容が足りてません\n");
        // The owned copy is needed, because the upper limit is read from it and not from the
        // table.
        if (SVO.chara_list?.GetCharaVOByCharaId(m_chara_id) is not { } owned)
        {
            m_BaseDebug.LogError("キャラを所持していません");
            return Refuse("キャラを所持していません\n" + m_chara_id);
        }
        if (!int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value))
            return false;
        // Both ends are allowed: with a max_level of 80, 1 and 80 pass, while 0 and 81 are
        // refused.
        if (value >= 1 && value <= (mode == CHECKMODE.LEVEL ? owned.max_level : owned.max_chara_rank))
            return true;
        m_BaseDebug.LogError("入力エラー");
        return Refuse($"入力内容は規定範囲外にあります\n{value}");
    }

    void ChangeButtonProperty()
    {
        m_ReviseFreeButton.SetColor(SVO.m_CharaReviseFreeFlg ? green : grey);
        m_ReviseFreeButton.SetTitle("能力開花\n制限解除" + (SVO.m_CharaReviseFreeFlg ? "ON" : "OFF"));
    }
}
