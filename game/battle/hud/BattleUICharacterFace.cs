/*
 * Shows the steered player's portrait, frame, name and health, and shakes when that player is hit.
 * Init prepares the shaking and then calls Reset, which can later be called alone to show another
 * player. Reset moves the damage listener over to the new player, and Update chooses the portrait
 * anew in each frame.
 */
namespace Tomoshibi;

/// <summary>Whom the player steers. She winces with every blow.</summary>
public sealed class BattleUICharacterFace : Component
{
    const int HighRarity = 30;
    const int LongName = 5;
    const float ShakeStrength = 10f;
    const float ShakeTime = 0.6f;

    [Wired(Optional = true)] Image? m_Frame, m_FrameParts;
    [Wired(Optional = true)] Sprite[] m_FrameSprites = [], m_FramePartsSprites = [];
    [Wired] Image m_Icon = null!;
    [Wired] BattleUICharacterHp m_HpGauge = null!;
    [Wired(Optional = true)] Text? m_CharacterName;
    [Wired(Optional = true)] float m_CharacterNameScaleXMin = 0.75f;

    BattlePlayer? m_Player;
    BattleVib m_BattleVib = null!;

    public BattleUICharacterHp HpGauge => m_HpGauge;

    public void Init(BattlePlayer player)
    {
        // Comes before Reset, which subscribes Shake; a blow arriving without m_BattleVib would
        // fail.
        m_BattleVib = Node.Ensure<BattleVib>();
        m_BattleVib.IsAutoUpdate = true;
        m_HpGauge.Node.Active = !BattleUtili.IsOsd;
        Reset(player);
        if (!BattleUtili.IsOsd)
            m_HpGauge.Init(player);
    }

    public void Reset(BattlePlayer player)
    {
        // The old listener must go first, even if the player is the same. ResetFaces passes the
        // current one again, and without this each call would add one more Shake per blow.
        if (m_Player != null)
            m_Player.OnDamageMotionEvent -= Shake;
        player.OnDamageMotionEvent += Shake;
        m_Player = player;
        m_Icon.Sprite = player.CutInParam == null ? null : player.CutInParam.m_CharacterIcon;
        // Index into both sprite arrays: 0 for a rarity of exactly 30, 1 for any other and for
        // missing data. If the array has no such entry, the picture already there stays.
        var look = player.CharacterVo?.m_chara_mast_VO?.rarity == HighRarity ? 0 : 1;
        if (m_Frame != null && m_FrameSprites.ElementAtOrDefault(look) is { } frame)
            m_Frame.Sprite = frame;
        if (m_FrameParts != null && m_FramePartsSprites.ElementAtOrDefault(look) is { } parts)
            m_FrameParts.Sprite = parts;
        if (m_CharacterName != null)
        {
            m_CharacterName.Value = player.CharaName;
            // Five letters keep the full width; six are narrowed to the minimum scale, 0.75 unless
            // the scene sets another.
            m_CharacterName.Node.LocalScale = player.CharaName.Length > LongName ? new(m_CharacterNameScaleXMin, 1f, 1f) : Vector3.One;
        }
        if (!BattleUtili.IsOsd)
            m_HpGauge.Reset(player);
    }

    void Shake(BattleCharacterBase player) => m_BattleVib.SetVib(ShakeStrength, ShakeTime);

    /// <summary>Her picture, or that of her other form; hurt, she has another face.</summary>
    internal static Sprite? IconOf(BattlePlayer player, bool isHurt, bool isSwitch)
    {
        // Without pictures for the other form, the player's own are used despite the buff.
        if (player.HasBuff(BUFF_ID.FORM_CHANGE) && player.CutInParamFormChange.Alive() is { } other)
            return isSwitch ? isHurt ? other.m_SwitchBreakIcon : other.m_SwitchIcon : isHurt ? other.m_CharacterBreakIcon : other.m_CharacterIcon;
        if (player.CutInParam.Alive() is not { } own)
            return null;
        return isSwitch ? isHurt ? own.m_SwitchBreakIcon : own.m_SwitchIcon : isHurt ? own.m_CharacterBreakIcon : own.m_CharacterIcon;
    }

    protected override void Update()
    {
        // Replaces the icon that Reset set, so a lasting change to the portrait belongs in IconOf.
        if (m_Player != null)
            m_Icon.Sprite = IconOf(m_Player, m_Player.IsDamage || m_Player.IsPinch, isSwitch: false);
    }
}
