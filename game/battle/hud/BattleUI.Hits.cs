/*
 * Shows the panel of one chosen enemy and the numbers and marks that blows throw up. Init calls
 * FillPools first, since the show methods index straight into the pools it builds. From then on
 * they take the entry at a running index, wake it, Reset it and step the index round. ShowBossHp
 * fills the enemy panel and keeps the enemy in m_ShowDataEnemy, which Update reads to hide the
 * panel once a dead enemy has faded. SpreadSigns runs from LateUpdateAfterCamera and works on the
 * small gauges of the players.
 */
using System.Collections;
using System.Globalization;

namespace Tomoshibi;

/// <summary>Whom one fights here, and what each blow did.</summary>
public sealed partial class BattleUI
{
    /// <summary>
    /// Compared with a squared distance, so a number is crowded when another shows less than about
    /// 0.32 away (0.32 * 0.32 is about 0.1).
    /// </summary>
    const float Crowded = 0.1f;
    const float NudgeMin = 0.1275f;
    const float NudgeMax = 0.25f;

    [Wired] Node m_EnemyDataGroup = null!;
    [Wired] Image m_EnemyHpBase = null!, m_EnemyGague = null!;
    [Wired] Sprite[] m_EnemyHpBaseSprites = [];
    [Wired] BattleUIEnemyHp m_EnemyHp = null!;
    [Wired] Text m_EnemyName = null!, m_EnemyLvText = null!, m_EnemyLv = null!;
    [Wired] Color[] m_EnemyNameColors = [], m_EnemyGagueColors = [];
    [Wired(Optional = true)] float m_EnemyNameAdjustWidth, m_EnemyNameAdjustMax;
    [Wired(Optional = true)] Skeleton? m_EnemyHpBreak;
    [Wired] BattleUIBuff m_EnemyBuff = null!;
    [Wired] BattleUIDamageNumber m_DamageNumberPrefab = null!;
    [Wired] BattleUINoEffect m_NoEffectPrefab = null!, m_ArmoredPrefab = null!, m_LuckyPrefab = null!;
    [Wired] Node m_DamageNumberParent = null!;
    [Wired(Optional = true)] float m_DamageNumberOffset;
    [Wired] BattleUIMiniHp m_MiniHpPrefab = null!;
    [Wired] Node m_MiniHpParent = null!;

    /// <summary>
    /// Null while the panel has nobody. A dead enemy stays here until replaced or cleared, because
    /// Update needs its colour to tell when the panel may go.
    /// </summary>
    BattleCharacterBase? m_ShowDataEnemy;
    readonly List<BattleUIDamageNumber> m_DamageNumbers = [];
    readonly List<BattleUINoEffect> m_NoEffects = [], m_ArmoredList = [], m_LuckyList = [];
    readonly List<BattleUIMiniHp> m_SpreadSigns = [];
    /// <summary>
    /// Each points at the entry to be used next and wraps at its pool's Count, so a pool must hold
    /// at least one entry before anything is shown.
    /// </summary>
    int m_DamageNumberIndex, m_NoEffectsIndex, m_ArmoredIndex, m_LuckyIndex;

    public BattleCharacterBase? ShowDataEnemy => m_ShowDataEnemy;
    public BattleUIBuff ShowDataEnemyBuff => m_EnemyBuff;

    /// <summary>Before the first blow, so that none makes anything anew.</summary>
    void FillPools()
    {
        Fill(m_DamageNumbers, m_DamageNumberPrefab, m_DamageNumberParent, Battle.GameConstDamageNumberMaxNum);
        foreach (var number in m_DamageNumbers)
            number.Init();
        Fill(m_NoEffects, m_NoEffectPrefab, m_DamageNumberParent, Battle.GameConstNoEffectMaxNum);
        Fill(m_ArmoredList, m_ArmoredPrefab, m_DamageNumberParent, Battle.GameConstArmoredMaxNum);
        // These hang on the great art's button, not with the numbers; ShowLuckyEffect hands over
        // the same node for extra copies.
        Fill(m_LuckyList, m_LuckyPrefab, m_SuperSkilllButton.Node, Battle.GameConstLuckyMaxNum);
    }

    /// <summary>
    /// Appends to whatever the pool holds already. The copies sleep, because an active one counts
    /// as still on show in the crowding test and in ShowNoEffectPoolOrCreate.
    /// </summary>
    static void Fill<T>(List<T> pool, T template, Node parent, int count) where T : Component
    {
        for (var i = 0; i < count; i++)
        {
            var copy = Node.Copy(template.Node, parent).Get<T>()!;
            copy.Node.Active = false;
            pool.Add(copy);
        }
    }

    public void ShowBossHp(BattleCharacterBase characterBase)
    {
        if (Battle.IsOsd)
            return;
        m_ShowDataEnemy = characterBase;
        m_EnemyDataGroup.Active = true;
        m_EnemyName.Value = characterBase.CharaName;
        m_EnemyLv.Value = characterBase.Level.ToString(CultureInfo.InvariantCulture);
        m_EnemyHp.Reset(characterBase);
        m_EnemyBuff.Reset(characterBase);
        // Picks the look in all three arrays below, so each needs two entries: 1 for a
        // PLAYER_GIMMICK, 0 for everyone else.
        var side = characterBase.Region == REGION.PLAYER_GIMMICK ? 1 : 0;
        m_EnemyHpBase.Sprite = m_EnemyHpBaseSprites[side];
        m_EnemyName.Color = m_EnemyNameColors[side];
        m_EnemyGague.Color = m_EnemyGagueColors[side];
        // Must follow the new name, whose width it measures. With an adjust width of 100 and a
        // maximum of 40, a name 240 wide moves to X 20, one 300 wide would reach 50 and stops at
        // 40, and one under 200 stays at 0.
        EnemyNameAdjust();
    }

    /// <summary>A long name makes room for itself.</summary>
    public void EnemyNameAdjust() =>
        m_EnemyName.Node.LocalPosition = m_EnemyName.Node.LocalPosition with
        {
            X = Math.Clamp(m_EnemyName.PreferredWidth / 2f - m_EnemyNameAdjustWidth, 0f, m_EnemyNameAdjustMax)
        };

    public void CloseDeadEndBossHp()
    {
        m_EnemyDataGroup.Active = false;
        m_ShowDataEnemy = null;
        m_EnemyHp.Reset(null);
        m_EnemyBuff.Close();
        m_EnemyBuff.Reset(null);
    }

    public void ShowBossHpBreak()
    {
        if (m_EnemyHpBreak == null)
            return;
        m_EnemyHpBreak.Node.Active = true;
        m_EnemyHpBreak.Reset();
    }

    public void ShowDamageNumber(BattleAttackData attackData, BattleDamageUtili.DamageResult res, BattleCharacterBase characterBase, Vector3 dispPos)
    {
        // Healing rises over the character's own head and ignores dispPos; a blow is shown where
        // it landed, lifted by the offset.
        var place = attackData.IsHeal
            ? characterBase.Node.Position + new Vector3(0f, characterBase.MiniHpHeight, 0f)
            : dispPos + new Vector3(0f, m_DamageNumberOffset, 0f);
        if (m_DamageNumbers.Exists(other => other.Node.Active && Vector3.DistanceSquared(other.BattlePos, place) < Crowded))
        {
            // SinCos gives the sine first, hence y before x. The nudge goes in a random direction
            // within the XY plane and leaves the depth alone.
            var (y, x) = MathF.SinCos(Dice.Range(0f, MathF.Tau));
            place += new Vector3(x, y, 0f) * Dice.Range(NudgeMin, NudgeMax);
        }
        // Taken even if it still shows: with three entries, the fourth number takes over the first
        // one's.
        var number = m_DamageNumbers[m_DamageNumberIndex];
        m_DamageNumberIndex = (m_DamageNumberIndex + 1) % m_DamageNumbers.Count;
        number.Node.Active = true;
        number.Node.MoveToFront();
        number.Reset(attackData, res, place, characterBase);
        // Comes after Reset, which hands the number its place. The list passed includes the number
        // itself and sleeping entries.
        number.MakeRoom(m_DamageNumbers);
        // Runs with each such number, so a blow on another boss moves the panel over to that one.
        if (characterBase.IsShowBossHp)
            ShowBossHp(characterBase);
    }

    public void ShowNoEffect(BattleAttackData? attackData, BattleCharacterBase? characterBase, float delay) =>
        ShowNoEffectPoolOrCreate(attackData, characterBase, delay, m_NoEffects, m_NoEffectPrefab, m_DamageNumberParent, ref m_NoEffectsIndex);

    public void ShowArmored(BattleAttackData? attackData, BattleCharacterBase? characterBase, float delay) =>
        ShowNoEffectPoolOrCreate(attackData, characterBase, delay, m_ArmoredList, m_ArmoredPrefab, m_DamageNumberParent, ref m_ArmoredIndex);

    public IEnumerator ShowLuckyEffect(BattleAttackData? attackData, float delay, Action? callback)
    {
        // Without a positive delay nothing is awaited, and mark and callback both come in the
        // coroutine's first step.
        if (delay > 0f)
            yield return Wait.Seconds(delay);
        ShowNoEffectPoolOrCreate(attackData, null, delay, m_LuckyList, m_LuckyPrefab, m_SuperSkilllButton.Node, ref m_LuckyIndex);
        callback?.Invoke();
    }

    /// <summary>Where the next one still shows, one more is made for this time only.</summary>
    static void ShowNoEffectPoolOrCreate(BattleAttackData? attackData, BattleCharacterBase? characterBase,
        float delay, List<BattleUINoEffect> noEffects, BattleUINoEffect template, Node parent, ref int noEffectsIndex)
    {
        // Looks at this one entry and does not search for a free one. In a pool of three with
        // entry 1 busy, an extra copy is made and the index still moves on to 2.
        var mark = noEffects[noEffectsIndex];
        var isPooled = !mark.Node.Active;
        if (!isPooled)
            mark = Node.Copy(template.Node, parent).Get<BattleUINoEffect>()!;
        mark.Node.Active = true;
        // An extra copy joins no list, so this flag is how the mark learns which kind it is.
        mark.Reset(attackData, characterBase, delay, isPooled);
        noEffectsIndex = (noEffectsIndex + 1) % noEffects.Count;
    }

    public BattleUIMiniHp CreateMiniHp(BattleCharacterBase characterBase)
    {
        var panel = Node.Copy(m_MiniHpPrefab.Node, m_MiniHpParent).Get<BattleUIMiniHp>()!;
        panel.Node.Active = true;
        panel.Init(characterBase);
        // No shade's gauge covers a name.
        if (characterBase is not BattlePlayer)
            panel.Node.MoveToBack();
        return panel;
    }

    /// <summary>Those of whom the player leads keep their place, the others make room.</summary>
    void SpreadSigns()
    {
        // Emptied for each pass, then handed to one MakeRoom after another. The order of the calls
        // decides who yields, so the steered player must come first and be skipped in the loop.
        m_SpreadSigns.Clear();
        Spread(Battle.Player);
        foreach (var player in Battle.FieldPlayers)
            if (player != Battle.Player)
                Spread(player);

        void Spread(BattlePlayer? player)
        {
            if (player != null && player.Node.ActiveInScene && player.BattleUiMiniHp.Alive() is { Node.ActiveInScene: true } signs)
                signs.MakeRoom(m_SpreadSigns);
        }
    }

    public void IsShowMiniHP(bool isShow) => m_MiniHpParent.Active = isShow;

    /// <summary>
    /// The place is taken from a neighbour's index, not from a fixed number, so the nodes compared
    /// must share one parent.
    /// </summary>
    public void SetDamageNumberParentOntoTopFade(bool ontoTopFlg) =>
        m_DamageNumberParent.SiblingIndex = (ontoTopFlg ? m_Screenfade.Node : m_MiniHpParent).SiblingIndex + 1;
}
