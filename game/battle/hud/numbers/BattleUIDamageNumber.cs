/*
 * Shows the result of one blow as digits and labels at the place of the hit. Init prepares the
 * digits; Reset then fills the object anew for each blow, choosing value, colours, size, labels
 * and animation. MakeRoom comes after Reset, since it measures the labels and the scale set there,
 * and finds an offset that keeps clear of the other numbers. From then on Step waits for the
 * animation to close, and LateUpdateAfterCamera keeps the number at its place as the camera moves.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>What a blow did, in a number: its colour says how, its size how much.</summary>
public sealed class BattleUIDamageNumber : BattleEffectBase
{
    /// <summary>
    /// The value is the index into m_ResultSprites, so a change of order here needs the same change
    /// there.
    /// </summary>
    public enum Results { Critical, Guard, Fumble, Weakness, Resist, Armored, Miss, Fatal, GuardBreak }

    readonly record struct ColorSet(Color Top, Color Bottom, Color Back);

    const float PLAYER_DAMAGE_SCALE = 1.5f;
    const float CRITICAL_DAMAGE_SCALE = 1.5f;
    const string NORMAL_DAMAGE_NUMBER_ANIMATION_TRIGGER = "Open", NORMAL_DAMAGE_NUMBER_ANIMATION_TRIGGER_NOT_EXPAND = "Open_NotExpand";
    const string GUARD_DAMAGE_ANIMATION_TRIGGER = "Guard", GUARD_DAMAGE_ANIMATION_TRIGGER_NOT_EXPAND = "Guard_NotExpand";
    const float ShortestHold = 0.1f;
    /// <summary>In canvas units, as the template has them: digits hang from a line above the place of the hit, labels stand on it.</summary>
    const float DigitScale = 0.38f, DigitWidth = 46f, DigitHeight = 64f, Line = 18f, LabelWidth = 66f, LabelTop = 48f;

    /// <summary>How much larger a number of two, three, and four or more digits is.</summary>
    static readonly float[] DIG_NUM_POW = [1f, 1.6f, 2.2f];
    static readonly Color DEFAULT_BACK_COLOR = Rgb(68, 68, 68), s_HealTop = Rgb(255, 245, 138), s_DarkBack = Rgb(37, 31, 31), s_Red = new(1f, 0f, 0f);
    static readonly ColorSet
        PLAIN = new(Color.White, Color.White, DEFAULT_BACK_COLOR),
        OWN_SIDE = new(s_Red, s_Red, DEFAULT_BACK_COLOR),
        HEAL = new(s_HealTop, Rgb(153, 177, 17), Rgb(0, 64, 6)),
        HEAL_SPE = new(s_HealTop, Rgb(246, 94, 94), Rgb(100, 9, 26)),
        HEAL_SKILL = new(s_HealTop, Rgb(75, 190, 201), Rgb(0, 51, 98)),
        CRITICAL = new(Rgb(204, 179, 78), Color.White, Rgb(47, 23, 14)),
        WEAKNESS = new(Rgb(255, 174, 78), Color.White, s_DarkBack),
        RESIST = new(Rgb(138, 215, 255), Color.White, s_DarkBack),
        GUARD = new(Rgb(213, 178, 239), Rgb(175, 175, 175), s_DarkBack),
        FATAL = new(Rgb(255, 201, 194), Rgb(255, 19, 34), Rgb(24, 0, 0));

    [Wired] Node m_HitPos = null!;
    [Wired] SpriteNumber m_NumberBack = null!, m_Number = null!;
    [Wired] Image[] m_ResultDispList = [];
    /// <summary>In the order of <see cref="Results"/>.</summary>
    [Wired] Sprite[] m_ResultSprites = [];
    [Wired] Animator m_Anim = null!;

    int m_Damage;
    /// <summary>
    /// Seconds still to stay once the opening animation is over; negative as soon as closing has
    /// begun. MakeRoom reads the sign of other numbers.
    /// </summary>
    float m_HitStopTime;

    public Vector3 BattlePos { get; set; }

    /// <summary>So far from its place that it covers no other.</summary>
    Vector2 aside;
    /// <summary>What it covers, seen from the place of the hit.</summary>
    Rect extent;

    /// <summary>
    /// A scratch list shared by all numbers and filled anew in each call of MakeRoom; nothing in it
    /// holds beyond that call.
    /// </summary>
    static readonly List<Rect> s_Taken = [];

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    static Color Rgb(byte red, byte green, byte blue) => Color.FromBytes(red, green, blue, 255);

    public void Init()
    {
        m_NumberBack.Init();
        m_Number.Init();
    }

    public void Reset(BattleAttackData attackData, BattleDamageUtili.DamageResult result, Vector3 battlePos, BattleCharacterBase target)
    {
        // A fatal blow shows the fixed FATAL_HP in place of its damage, unless it heals. The cast
        // cuts off the fraction: 12.9 becomes 12.
        m_Damage = result.m_IsFatal && !attackData.IsHeal ? Define.FATAL_HP : (int)result.m_Damage;
        BattlePos = battlePos;
        // The lower limit also replaces the negative value left from the last use, which would
        // count as closing already.
        m_HitStopTime = Math.Max(attackData.HitStopTime, ShortestHold);
        m_CurrentDestroyTime = 0f;
        m_NumberBack.Value = m_Number.Value = m_Damage;
        Paint(ColorsOf(attackData, result, target));
        var setting = Battle.SettingDamageSize;
        // With Battle.IsOsd the player's own digits are hidden. The animation below still goes by
        // the setting, not by this choice.
        SetSize(Battle.IsOsd && target is BattlePlayer ? SettingDamageSizeCtrl.DamageSize.NOTHING : setting, attackData, result, target);
        ShowLabels(attackData, result, target);
        Init(_ => Node.Active = false);
        var isGuarded = result.IsAnyGuard || result.m_IsArmor;
        // Read from the top: healing wins over a guard, and the size setting picks between the two
        // forms of the rest.
        m_Anim.SetTrigger((attackData.IsHeal, isGuarded, setting == SettingDamageSizeCtrl.DamageSize.LARGE) switch
        {
            (true, _, _) => "Heal",
            (_, true, true) => GUARD_DAMAGE_ANIMATION_TRIGGER,
            (_, true, false) => GUARD_DAMAGE_ANIMATION_TRIGGER_NOT_EXPAND,
            (_, false, true) => NORMAL_DAMAGE_NUMBER_ANIMATION_TRIGGER,
            _ => NORMAL_DAMAGE_NUMBER_ANIMATION_TRIGGER_NOT_EXPAND,
        });
        Step();
    }

    /// <summary>
    /// The first match wins, so the order is the rule. A guarded blow against the player has the
    /// colours of a guard, not red; a critical hit on a weak spot has those of a critical. A miss
    /// against the player passes by the red and, unless critical, ends at GUARD.
    /// </summary>
    static ColorSet ColorsOf(BattleAttackData row, BattleDamageUtili.DamageResult result, BattleCharacterBase target)
    {
        if (row.IsHealHP)
            return HEAL;
        if (row.Characteristic.Exists(ATTACK_CHARACTERISTIC.HEAL_SPE))
            return HEAL_SPE;
        if (result.m_IsFatal)
            return FATAL;
        if (row.Characteristic.Exists(ATTACK_CHARACTERISTIC.HEAL_SKILL))
            return HEAL_SKILL;
        if (result.IsAnyGuard)
            return GUARD;
        if ((target.Region & (REGION.PLAYER | REGION.PLAYER_GIMMICK)) != 0 && !result.m_IsMiss)
            return OWN_SIDE;
        if (result.m_IsCritical)
            return CRITICAL;
        if (result.m_IsArmor || result.m_IsMiss)
            return GUARD;
        return result.m_IsWeakness ? WEAKNESS : result.m_IsResist ? RESIST : result.m_IsTakenRateEffect ? GUARD : PLAIN;
    }

    void Paint(ColorSet colors)
    {
        // Top and Bottom of the set go to the left and right colour of the gradient. The list may
        // be missing or have gaps.
        foreach (var shade in m_Number.NumberGrads ?? [])
            if (shade != null)
                (shade.ColorLeft, shade.ColorRight) = (colors.Top, colors.Bottom);
        foreach (var digit in m_NumberBack.Numbers ?? [])
            digit.Color = colors.Back;
    }

    void SetSize(SettingDamageSizeCtrl.DamageSize size, BattleAttackData row, BattleDamageUtili.DamageResult result, BattleCharacterBase target)
    {
        var scale = 1f;
        // Hides the digits alone; ShowLabels runs regardless.
        if (size == SettingDamageSizeCtrl.DamageSize.NOTHING)
        {
            m_Number.AllNumberSetActive(false);
            m_NumberBack.AllNumberSetActive(false);
        }
        else if (size == SettingDamageSizeCtrl.DamageSize.LARGE)
        {
            // One factor is chosen, not a product: a critical hit on the player is 1.5, not 2.25.
            // The number of digits then multiplies it, except for healing. A critical 250 against
            // an enemy gets 1.5 * 1.6 = 2.4, and a plain 1234 gets 2.2.
            scale = result.m_IsMiss ? 1f : target is BattlePlayer ? PLAYER_DAMAGE_SCALE : result.m_IsCritical ? CRITICAL_DAMAGE_SCALE : 1f;
            if (!row.IsHeal)
                scale *= m_Damage switch { >= 1000 => DIG_NUM_POW[2], >= 100 => DIG_NUM_POW[1], >= 10 => DIG_NUM_POW[0], _ => 1f };
        }
        m_Number.Node.LocalScale = m_NumberBack.Node.LocalScale = new(scale);
    }

    void ShowLabels(BattleAttackData row, BattleDamageUtili.DamageResult result, BattleCharacterBase target)
    {
        // Labels fill the slots in the order of the calls below. When the slots run out, the later
        // ones are dropped, so the order is also their rank.
        var slot = 0;
        Put(result.m_IsCritical, Results.Critical);
        Put(result.IsAnyGuard, Results.Guard);
        // Armour has the sprite at Fumble; the one at Armored is for super armour.
        Put(result.m_IsArmor, Results.Fumble);
        Put(result.m_IsWeakness, Results.Weakness);
        Put(result.m_IsResist, Results.Resist);
        // For the player the label gives way to the reduced rate, which has its own label below;
        // for others the attack must carry ARMORED_ENABLE.
        Put(result.m_IsSuperArmor && (target is BattlePlayer ? !result.m_IsTakenRateEffect : row.Characteristic.Exists(ATTACK_CHARACTERISTIC.ARMORED_ENABLE)),
            Results.Armored);
        Put(result.m_IsMiss, Results.Miss);
        Put(result.m_IsFatal, Results.Fatal);
        Put(result.m_IsGuardBreak, Results.GuardBreak);
        Put(result.m_IsTakenRateEffect, Results.Guard);
        // The object is used again, so labels of an earlier blow must be switched off.
        for (; slot < m_ResultDispList.Length; slot++)
            m_ResultDispList[slot].Node.Active = false;

        void Put(bool isTrue, Results kind)
        {
            if (isTrue && slot < m_ResultDispList.Length)
                slot = SetResultDisp(slot, kind);
        }
    }

    int SetResultDisp(int index, Results kind)
    {
        m_ResultDispList[index].Sprite = m_ResultSprites[(int)kind];
        // Comes after the sprite is set, since the size is taken from it.
        m_ResultDispList[index].SetNativeSize();
        m_ResultDispList[index].Node.Active = true;
        return index + 1;
    }

    protected override void Step()
    {
        base.Step();
        // base.Step may itself have ended the effect, hence the check after it.
        if (!IsEnd && WaitHitStopAnime(m_Anim, ref m_HitStopTime))
            SetEnd();
    }

    /// <summary>Stays as long as the blow holds both, then closes. True when it is closed.</summary>
    internal static bool WaitHitStopAnime(Animator animator, ref float hold)
    {
        // A negative hold marks the last phase: Close was triggered, and what remains is to wait
        // for the resting state.
        if (hold < 0f)
            return animator.RestsIn("CloseLoop");
        // The hold doesn't run down until the opening animation has played to its end.
        if (animator.InTransition || animator.State.NormalizedTime < 1f)
            return false;
        // With a hold of 0.1 and frames of 0.04 it goes 0.06, 0.02, -0.02, and the third frame
        // closes. A hold of 0 closes in the first one.
        hold -= Battle.GameDeltTimeNoScale;
        if (hold > 0f)
            return false;
        // Set outright, because a remainder of exactly 0 would not count as closing and would
        // trigger Close again.
        hold = -1f;
        animator.SetTrigger("Close");
        return false;
    }

    /// <summary>Of several blows at once each stays readable.</summary>
    public void MakeRoom(List<BattleUIDamageNumber> others)
    {
        var labels = m_ResultDispList.Count(static label => label.Node.Active);
        // For 250 at scale 1.6 this is 3 * 46 * 1.6 * 0.38 = 83.9 wide and 38.9 high.
        var size = new Vector2(m_Damage.ToString(CultureInfo.InvariantCulture).Length * DigitWidth, DigitHeight) * m_Number.Node.LocalScale.X * DigitScale;
        var width = Math.Max(size.X, labels * LabelWidth);
        // The digits hang down from Line, so the upper edge is 18 without labels and 48 with them.
        // The 250 above with one label reaches from -20.9 to 48.
        extent = new(-width / 2f, Line - size.Y, width, labels > 0 ? LabelTop - Line + size.Y : size.Y);
        s_Taken.Clear();
        foreach (var other in others)
            // Whoever is about to go gives its place away.
            if (other != this && other.Node.Active && other.m_HitStopTime >= 0f)
                s_Taken.Add(NumberRoom.At(other.extent, other.Place + other.aside));
        // Kept as an offset, not as a place, so the number still follows its hit when the camera
        // moves. Needs a battle camera and a parent node, as Place reads both.
        aside = NumberRoom.Find(extent, Place, Node.Parent!.Size, s_Taken) - Place;
    }

    Vector2 Place => CameraUtil.WorldPosToCanvasLocalPosForBattle(Battle.BattleCamera.TargetCamera, Battle.Canvas, BattlePos, Node.Parent!);

    public void LateUpdateAfterCamera()
    {
        if (Battle.BattleCamera == null)
            return;
        var place = Place + aside;
        // A camera that comes nearer doesn't push it out of the picture.
        m_HitPos.LocalPosition = new(place.X, Math.Min(place.Y, Node.Parent!.Size.Y / 2f - extent.YMax), 0f);
    }
}
