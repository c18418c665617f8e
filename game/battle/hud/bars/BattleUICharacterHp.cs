/*
 * Draws health as a front bar, a second bar that trails behind it, and an optional bar for virtual
 * health. Init and Reset set the bars to the character's values at once, while Update moves the
 * remembered rates towards them and Draw hands these to the pictures. The steps are taken per
 * Update and not per second, so their speed follows the frame rate.
 */
namespace Tomoshibi;

/// <summary>Somebody's health: a blow shows at once, and a second bar follows it when he has got over it.</summary>
public class BattleUICharacterHp : Component
{
    public sealed class GaugeData
    {
        [Wired(Optional = true)] Image? m_Gauge, m_GaugeLight, m_GaugeMask;

        public Image? Gauge => m_Gauge;
        public Image? GaugeLight => m_GaugeLight;
        public Image? GaugeMask => m_GaugeMask;

        public float GaugeRate
        {
            set
            {
                // Where there is a mask it alone is filled, and the pictures under it keep their
                // own fill.
                foreach (var part in m_GaugeMask != null ? (Image?[])[m_GaugeMask] : [m_Gauge, m_GaugeLight])
                    if (part != null)
                        part.FillAmount = value;
            }
        }
    }

    const float HealStep = 0.1f;
    const float TrailStep = 0.05f;
    static readonly BUFF_ID[] s_OwnLooks = [BUFF_ID.BODY_BLACK, BUFF_ID.FROST_BITE, BUFF_ID.FREEZE, BUFF_ID.UPPER_DAMAGE_UNLIMIT_FREEZE, BUFF_ID.CHARM];

    [Wired] protected GaugeData m_Hp = null!;
    [Wired] GaugeData m_BackHp = null!;
    [Wired(Optional = true)] GaugeData? m_VirtualHp;
    [Wired(Optional = true)] Image[] m_Frames = [];

    /// <summary>
    /// Set by Init and read by the derived bar, whose Update does nothing before it.
    /// </summary>
    protected bool m_IsInit;
    protected BattleCharacterBase? m_Character;
    float m_OldHpRate, m_OldBackHpRate, m_OldVirtualHpRate, m_HealDelayTime;

    public BattleCharacterBase? Character { get => m_Character; set => m_Character = value; }

    public void Init(BattleCharacterBase? character)
    {
        m_IsInit = true;
        Reset(character);
    }

    public virtual void Reset(BattleCharacterBase? character)
    {
        m_Character = character;
        if (character == null)
            return;
        // The bars jump here without trail or climb, so one character's health does not run over
        // into the next one's.
        m_OldHpRate = m_OldBackHpRate = RateOf(character);
        m_OldVirtualHpRate = VirtualRateOf(character);
        Draw();
    }

    /// <summary>A large heal waits for what flies there.</summary>
    public void SetHealDelay(float delay) => m_HealDelayTime = delay;

    /// <summary>Of the bar that is being emptied.</summary>
    static float RateOf(BattleCharacterBase character)
    {
        var rate = character.HpBarRate;
        // The fraction is the bar in use: 2.35 gives 0.35. A whole 2 would give 0, though that bar
        // is still full, so it becomes 1; no health stays 0.
        var part = Math.Clamp(rate - MathF.Truncate(rate), 0f, 1f);
        return part == 0f && rate > 0f ? 1f : part;
    }

    /// <summary>
    /// What is left of the virtual health against what it began with. Without the buff, or with a
    /// beginning of 0, it is 0 and nothing is divided.
    /// </summary>
    static float VirtualRateOf(BattleCharacterBase character) =>
        character.Buff is { } buffs && buffs.IsBuff(BUFF_ID.VIRTUAL_HP) && buffs.GetBuffDefaultParamSum(BUFF_ID.VIRTUAL_HP) is > 0f and var whole
            ? buffs.GetBuffParamSum(BUFF_ID.VIRTUAL_HP, 1f) / whole : 0f;

    protected override void Update()
    {
        if (m_Character.Alive() is not { } character)
            return;
        var rate = RateOf(character);
        // Losses and heals up to 0.1 show at once. A larger heal waits out the delay and climbs:
        // from 0.2 to 0.55 it goes 0.3, 0.4, 0.5, 0.55.
        if (rate - m_OldHpRate <= HealStep)
            m_OldHpRate = rate;
        else if (m_HealDelayTime > 0f)
            m_HealDelayTime -= SQ_BattleCtrl.Instance!.GameDeltTimeNoScale;
        else
            m_OldHpRate += HealStep;
        // The trail stands while he is being hurt and moves when that is over. Death, a fall or
        // being invulnerable let it move even so.
        if (!character.IsJustDamage && !character.IsDamage || character.IsDead || character.IsDown || character.IsAllInvalid(null))
            m_OldBackHpRate = Follow(m_OldBackHpRate, m_OldHpRate);
        m_OldVirtualHpRate = Follow(m_OldVirtualHpRate, VirtualRateOf(character));
        Draw();
        // Under these buffs the frames keep the colour they have, and StatusColor is not laid over
        // it.
        if (Array.Exists(s_OwnLooks, character.HasBuff))
            return;
        foreach (var frame in m_Frames)
            frame.Color = character.StatusColor.WithAlpha(1f);
    }

    /// <summary>
    /// One step of 0.05 up or down. Within a step it lands on the goal itself, so it cannot swing
    /// around it.
    /// </summary>
    static float Follow(float from, float to) => MathF.Abs(from - to) > TrailStep ? from + TrailStep * MathF.Sign(to - from) : to;

    void Draw()
    {
        m_BackHp.GaugeRate = m_OldBackHpRate;
        m_Hp.GaugeRate = m_OldHpRate;
        if (m_VirtualHp is not null)
            m_VirtualHp.GaugeRate = m_OldVirtualHpRate;
    }
}
