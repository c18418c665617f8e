/*
 * Shows one waiting character on the battle screen and decides whether a tap on the button can
 * call her. Init fills in what stays the same and hands over to Reset, which takes a player,
 * redraws her face and bars and ends in Update. Update then compares death and charge with the
 * values remembered from the last frame, so that materials, sound and effect change at the moment
 * of change. From there it takes one of two ways: ShowOther for a member of a room, whose button
 * takes no touches, or ShowOwn for a character whose rest fills the gauge.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Who waits. A tap calls her, once she has rested.</summary>
public sealed class BattleUICharacterSwitchButton : ScaleButton2D
{
    const int HighRarity = 30;

    [Wired] Image m_Button = null!, m_Image = null!, m_CoolGauge = null!;
    [Wired] BattleUICharacterHp m_HpGauge = null!;
    [Wired] BattleUIBuff m_Buff = null!;
    [Wired(Optional = true)] Image? m_Flame;
    /// <summary>For the rare, for others, for people in a room.</summary>
    [Wired(Optional = true)] Sprite[] m_FlameSpts = [];
    [Wired(Optional = true)] Image[] m_Lights = [], m_DeadEndImage = [];
    [Wired(Optional = true)] Text? m_PlayerNo, m_PlayerName;
    [Wired(Optional = true)] Node? m_IsNpc;
    [Wired(Optional = true)] Material? m_MonoMat;
    [Wired(Optional = true)] Skeleton? m_Charge;
    [Wired] Text m_IsDead = null!;
    [Wired] Node m_Disable = null!;

    BattlePlayer? m_Player;
    CoopPlayerVO? m_CoopPlayer;
    bool m_OldIsDead;
    /// <summary>
    /// The stage of the last frame: one for a full gauge, and one more while IsSwitchOver holds. A
    /// rise in it sets off the charge effect.
    /// </summary>
    int m_OldCount;

    public BattlePlayer? Player => m_Player;

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    public void Init(BattlePlayer player, CoopPlayerVO? coopPlayer)
    {
        m_CoopPlayer = coopPlayer;
        m_Buff.Init(player, null);
        m_HpGauge.Node.Active = !Battle.IsOsd;
        if (!Battle.IsOsd)
            m_HpGauge.Init(player);
        m_IsDead.Value = text_mast_Proxy.Get_string("BATTLE_TEXT_UI_DEAD");
        Reset(player, false);
        if (coopPlayer is null)
            return;
        if (m_PlayerNo != null)
            m_PlayerNo.Value = coopPlayer.index.ToString(CultureInfo.InvariantCulture);
        if (m_PlayerName != null)
            m_PlayerName.Value = coopPlayer.user_name;
        ButtonEnable = false;
    }

    /// <param name="isBuffConditionChange">Only what works on her has changed.</param>
    public void Reset(BattlePlayer player, bool isBuffConditionChange)
    {
        m_Player = player;
        if (!Battle.IsOsd)
            m_HpGauge.Reset(player);
        m_Buff.Reset(player);
        UpdateFaceForCoop();
        if (m_Charge != null)
            m_Charge.Node.Active = false;
        // She may come in already rested. Taking her rate as the old stage keeps Update from
        // greeting that as a fresh charge.
        m_OldCount = (int)Math.Max(player.SwitchCoolTimeRate, 0f);
        // Picks the flame: 2 for a member of a room, 0 for a rarity of 30, 1 for the rest. If
        // m_FlameSpts has no such entry, the flame keeps its sprite.
        var look = m_CoopPlayer is not null ? 2 : player.CharacterVo?.m_chara_mast_VO?.rarity == HighRarity ? 0 : 1;
        if (m_Flame != null && m_FlameSpts.ElementAtOrDefault(look) is { } frame)
            m_Flame.Sprite = frame;
        if (m_IsNpc != null)
            m_IsNpc.Active = false;
        if (!isBuffConditionChange)
        {
            m_IsDead.Node.Active = player.IsDead;
            // The opposite of the truth on purpose: Update below then sees a change and sets the
            // label and the materials afresh for this player.
            m_OldIsDead = !player.IsDead;
        }
        Update();
    }

    public void UpdateFaceForCoop()
    {
        if (m_Player == null)
            return;
        // Face and gauge share one picture, and the gauge lays it in FaceColor over the face as it
        // fills.
        m_Image.Sprite = m_CoolGauge.Sprite = BattleUICharacterFace.IconOf(m_Player, m_Player.IsPinch, isSwitch: true);
        m_CoolGauge.Color = m_Player.FaceColor;
    }

    public void SetNpcIconPos(Vector2 pos)
    {
        if (m_IsNpc != null)
            m_IsNpc.LocalPosition = new(pos, 0f);
    }

    protected override void Update()
    {
        if (m_Player == null)
            return;
        if (m_Player.IsDead != m_OldIsDead)
        {
            m_OldIsDead = m_IsDead.Node.Active = m_Player.IsDead;
            // A null material gives the pictures their usual look back when she is alive again.
            foreach (var part in m_DeadEndImage)
                part.Material = m_OldIsDead ? m_MonoMat : null;
        }
        var ui = Battle.m_BattleUI;
        // While changing is not enabled the rate counts as 0, so the gauge is empty and the button
        // takes no touches, however long she has rested.
        var rate = ui != null && ui.IsEnableChangeButton ? Math.Clamp(m_Player.SwitchCoolTimeRate, 0f, 1f) : 0f;
        // The cast drops the fraction: 0.99 gives stage 0 and 1 gives stage 1. With IsSwitchOver a
        // full gauge gives 2.
        var stage = (int)rate + (m_Player.IsSwitchOver ? 1 : 0);
        if (m_OldCount < stage && m_Charge != null && m_CoopPlayer is null && ui != null && ui.UICanvasGroup.Alpha > 0f && !Battle.IsEvent)
        {
            m_Charge.Node.Active = true;
            m_Charge.Reset();
            Battle.SoundManager.PlaySe2D(Define.SKILL_CHARGE_SE, 1f, 1f);
        }
        // Stored after the comparison above, and also when the effect was held back, so a charge
        // that filled unseen is not announced later.
        m_OldCount = stage;
        if (m_CoopPlayer is not null)
            ShowOther(m_CoopPlayer);
        else
            ShowOwn(rate);
        foreach (var light in m_Lights)
            light.Enabled = m_Player.IsSwitchOver;
        base.Update();
    }

    void ShowOther(CoopPlayerVO member)
    {
        if (m_IsNpc != null)
            m_IsNpc.Active = member.npc;
        m_Disable.Active = m_Button.TakesTouches = ButtonEnable = false;
        m_CoolGauge.FillAmount = 1f;
        // Asked for in each Update, because the face depends on IsPinch and nothing here reports
        // when that changes.
        UpdateFaceForCoop();
    }

    void ShowOwn(float rate)
    {
        // The ban is looked up on Battle.Player and not on the one who waits here. It empties the
        // gauge as well as closing the button.
        var isForbidden = Battle.Player != null && Battle.Player.HasBuff(BUFF_ID.DISABLE_SWITCH);
        m_Disable.Active = isForbidden;
        m_CoolGauge.FillAmount = isForbidden ? 0f : rate;
        m_Button.TakesTouches = ButtonEnable = !isForbidden && rate >= 1f;
    }
}
