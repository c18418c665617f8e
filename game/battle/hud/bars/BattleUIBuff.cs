/*
 * Lays out the icons of the buffs on one character. Init makes a fixed pool of icons once, and
 * ResetBuff deals the buffs worth showing out to them and places them by mode. UpdateManual has to
 * be called from outside; it keeps the icons running and carries out a reset that had to wait. A
 * reset waits when an icon still flashes for a buff that is already gone, so that the flash can
 * end.
 */
namespace Tomoshibi;

/// <summary>What works on somebody now, in small pictures.</summary>
public sealed class BattleUIBuff : Component
{
    public enum MODE { MINI_CHARA_HEAD, BACK_CHARA, BOSS_ENEMY }

    const int IconsInRow = 6;

    [Wired] BattleUIBuffIcon m_BuffOrigin = null!;
    [Wired(Optional = true)] int m_OffsetX = 32, m_NameOffsetY = 54, m_IconHeight = 40, m_IconAlignThreshold = 10;
    [Wired(Optional = true)] float m_IconAlignCenterPosX;
    [Wired(Optional = true)] MODE m_Mode;
    [Wired] Node m_ScaleRootObject = null!;

    float m_PosX, m_PosY;
    bool m_IsNameOffsetY, m_IsResetWait;
    readonly List<BattleUIBuffIcon> m_Buffs = [];
    BattlePvpUIPlayerArrow? m_PlayerArrow;

    public BattleCharacterBase? Character { get; set; }
    public bool IsInit => m_Buffs.Count > 0;
    public float DefaultPosX => m_PosX;
    /// <summary>
    /// Somebody with a name in MiniHpName has the icons at m_NameOffsetY, which replaces the wired
    /// height and is not added to it.
    /// </summary>
    public float DefaultPosY => m_IsNameOffsetY ? m_NameOffsetY : m_PosY;

    /// <summary>The room that the icons over a head take; none while they are hidden.</summary>
    public (float Width, float Middle, float Height) Shown
    {
        get
        {
            var count = m_ScaleRootObject.LocalScale.X == 0f ? 0 : m_Buffs.Count(static icon => icon.Node.Active);
            // The height of the rows above the first. With the preset sizes 7 icons take one more
            // row: 192 wide, 72 high, and the middle 20 above DefaultPosY.
            var above = (count - 1) / IconsInRow * m_IconHeight;
            return count == 0 ? default : (Math.Min(count, IconsInRow) * m_OffsetX, DefaultPosY + above / 2f, m_OffsetX + above);
        }
    }

    public void Init(BattleCharacterBase? character, BattlePvpUIPlayerArrow? playerArrow)
    {
        // The wired icon is the first of the pool and the pattern for the rest. A second Init
        // keeps the pool and changes arrow and character.
        if (!IsInit)
        {
            (m_PosX, m_PosY) = (m_BuffOrigin.Node.LocalPosition.X, m_BuffOrigin.Node.LocalPosition.Y);
            m_Buffs.Add(m_BuffOrigin);
            while (m_Buffs.Count < Define.UI_BUFF_ICON_NUM)
                m_Buffs.Add(Node.Copy(m_BuffOrigin.Node, m_BuffOrigin.Node.Parent).Get<BattleUIBuffIcon>()!);
            Close();
        }
        m_PlayerArrow = playerArrow;
        Reset(character);
    }

    public void Reset(BattleCharacterBase? character)
    {
        // With null the icons stay as they were drawn; Close is what empties them.
        Character = character;
        m_IsNameOffsetY = character != null && !string.IsNullOrEmpty(character.MiniHpName);
        ResetBuff();
    }

    public void Show() => ResetBuff();
    /// <summary>As soon as nothing flashes any more.</summary>
    public void RequestResetBuff() => m_IsResetWait = true;

    public void ResetBuff()
    {
        if (Character == null || Character.Buff is not { } buffs || SQ_BattleCtrl.Instance.Alive() is not { } battle)
            return;
        // An icon flashes for a buff that has left the list. Dealing out anew would cut the flash
        // off, so UpdateManual tries again when no icon flashes.
        if (m_Buffs.Exists(icon => icon.IsTrigger && !buffs.BuffList.Contains(icon.BuffData!)))
        {
            m_IsResetWait = true;
            return;
        }
        m_IsResetWait = false;
        // In coop the row of a waiting character shows GUTS and nothing else.
        var isGutsOnly = battle.IsCoop && m_Mode == MODE.BACK_CHARA;
        // Filtered before it is cut to the pool's size, so hidden buffs take no icon from visible
        // ones.
        var shown = buffs.BuffList.Where(buff => buff is { EnableCondition: true, IsShowBuffEffectAttachParentOnly: true, BuffVo: { } row }
            && !row.icon_id.IsNullOrNullStringOrEmpty() && (!isGutsOnly || row.type == (int)BUFF_ID.GUTS)).Take(Define.UI_BUFF_ICON_NUM).ToArray();
        for (var i = 0; i < m_Buffs.Count; i++)
        {
            var buff = i < shown.Length ? shown[i] : null;
            // Active before Reset, because the icon's UpdateManual, called from there, does
            // nothing on a node that is not active.
            m_Buffs[i].Node.Active = buff is not null;
            m_Buffs[i].Reset(buff, buff is null ? null : battle.EffectManager.GetBuffIcon(buff.BuffVo!.icon_id));
            if (buff is not null)
                m_Buffs[i].Node.LocalPosition = new(PlaceOf(i, shown.Length), 0f);
        }
        // Rounded up: 6 icons make 1 row, 7 make 2, none make 0. The arrow moves up by that many
        // rows.
        var rows = m_Mode != MODE.MINI_CHARA_HEAD ? 0 : (shown.Length + IconsInRow - 1) / IconsInRow;
        if (m_PlayerArrow != null)
            m_PlayerArrow.UpdateBuffPosition(0f, DefaultPosY + m_IconHeight * rows);
    }

    Vector2 PlaceOf(int i, int count)
    {
        switch (m_Mode)
        {
            case MODE.MINI_CHARA_HEAD:
                var row = i / IconsInRow;
                // Each row is centred by itself. Of 8 icons the last two form the second row, 16
                // to the left and right of the middle with the preset offset.
                return new(Centred(m_PosX, i % IconsInRow, row == 0 ? Math.Min(count, IconsInRow) : count - IconsInRow), DefaultPosY + row * m_IconHeight);
            // Counted from the far end: of 3 icons the first lies two offsets from m_PosX and the
            // last right on it.
            case MODE.BACK_CHARA: return new(m_PosX + m_OffsetX * (count - 1 - i), DefaultPosY);
            // Up to m_IconAlignThreshold icons run from m_PosX onwards; beyond it the whole row is
            // centred on its own middle.
            default: return new(count > m_IconAlignThreshold ? Centred(m_IconAlignCenterPosX, i, count) : m_PosX + i * m_OffsetX, DefaultPosY);
        }
    }

    float Centred(float middle, int i, int count) => middle + (i - (count - 1) * 0.5f) * m_OffsetX;

    public void ChangeBuffParam(BattleBuffData buffData) => m_Buffs.Find(icon => icon.BuffData == buffData).Alive()?.ChangeBuffParam();

    public void UpdateManual()
    {
        // Before the icons are updated, so that they already run with their new buffs in this
        // frame.
        if (m_IsResetWait && !m_Buffs.Exists(static icon => icon.IsTrigger))
            ResetBuff();
        foreach (var icon in m_Buffs)
            if (icon.Node.Active && icon.BuffData is not null)
                icon.UpdateManual();
    }

    public void Close()
    {
        foreach (var icon in m_Buffs)
        {
            icon.Node.Active = false;
            icon.Reset(null, null);
        }
    }

    public void SetActiveIcon(bool isShow)
    {
        // Scaled to nothing instead of switched off: the icons keep their own Active, which
        // ResetBuff goes on setting, and Shown reads the scale.
        m_ScaleRootObject.LocalScale = isShow ? Vector3.One : default;
        if (m_PlayerArrow != null)
            m_PlayerArrow.SetActive(isShow);
    }

    public void OnMiniHpEntTime() { }
}
