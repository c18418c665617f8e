/*
 * Keeps one racer's purse, record and dash clock, and works out what its actions cost. Init must
 * come first, because nearly everything reads the player it stores; then UpdateManual runs each
 * frame and PostUpdateManual after it. The loss methods end in a message with a count and leave
 * the purse as it is, while AddCoin does the counting in purse and totals. Coins and totals live
 * in the PvpRecord, so SetPvpRecord exchanges them all at once.
 */
namespace Tomoshibi;

/// <summary>A racer: coins, and what it has done in the race. Whoever leads the racer decides what it loses; all devices hear of it and count alike.</summary>
public sealed partial class BattlePvpPlayerCtrl
{
    public enum ADD_COIN_TYPE { PICK, DAMAGE, COMMON_ATTACK, SKILL, SUPER_SKILL, USE_ITEM, DASH, WARP, MAX }

    BattlePlayer m_Parent = null!;
    PvpRecord m_Record = new();
    osd_coop_coin_mast_VO? m_CoinMastVo;
    Vector3 m_PrevPosition;
    /// <summary>
    /// The first is the time still to cool; the second is what was left of it when the latest dash
    /// began, and that is what shortens the dash in GetDashRange.
    /// </summary>
    float m_DashCoolTime, m_PrevDashCoolTime;
    float m_CommonAttackCoinLostRate, m_SuperSkillCoinLostRate;
    /// <summary>
    /// Same index as the player's skills.
    /// </summary>
    float[] m_SkillCoinLostRate = [];

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;
    static BattlePvpManager Race => Battle.PvpManager!;

    public BattlePlayer Parent => m_Parent;
    public PvpRecord Record => m_Record;
    public osd_coop_coin_mast_VO? CoinMastVo => m_CoinMastVo;
    /// <summary>The others have this record, or it came from them.</summary>
    public bool IsRecordSync { get; private set; }
    public bool IsGoal { get; private set; }
    public float DefaultSpd { get; private set; }
    public event Action<BattlePlayer>? OnGoalEvent;

    public int Coin { get => m_Record.Coin; set => m_Record.Coin = value; }
    /// <summary>
    /// Without a coin row the race's general maximum holds, in company too.
    /// </summary>
    public int LimitCoin => Battle.IsOsdCoop && m_CoinMastVo is { } row ? row.limit_coin : Race.CoinMaxNum;
    public bool IsCoinMax => Coin >= LimitCoin;
    public bool IsWarp => m_Parent.Mode.IsPvpWarp();
    public bool IsWarpMoving => m_Parent.Mode == CHARA_MODE.PVP_WARP_LOOP;
    public bool IsUIEnable => m_Parent == Battle.Player;
    /// <summary>Where lost coins appear.</summary>
    public Vector3 CoinLostPosition => m_Parent.Node.Position + new Vector3(0f, m_Parent.DamageBodyHeight, 0f);

    /// <summary>
    /// Lives in the player and not in the record: GetSendPvpRecord copies it in before sending,
    /// SetPvpRecord copies it back out.
    /// </summary>
    public float TotalDamage => m_Parent.TotalDamageNoOverKill;
    public int TotalAttackHitCount { get => m_Record.TotalAttackHitCount; set => m_Record.TotalAttackHitCount = value; }
    public int TotalKill { get => m_Record.TotalKill; set => m_Record.TotalKill = value; }
    public int[] TotalGetCoins { get => m_Record.TotalGetCoins; set => m_Record.TotalGetCoins = value; }
    /// <summary>None above 0.</summary>
    public int[] TotalLostCoins { get => m_Record.TotalLostCoins; set => m_Record.TotalLostCoins = value; }
    /// <summary>
    /// Sum throws on overflow; the bound on each entry in IsPossible keeps a received record clear
    /// of that.
    /// </summary>
    public int TotalGetCoin => TotalGetCoins.Sum();
    public int TotalLostCoin => TotalLostCoins.Sum();
    public float TotalMoveDistance { get => m_Record.TotalMoveDistance; set => m_Record.TotalMoveDistance = value; }
    public int TotalWarpCount { get => m_Record.TotalWarpCount; set => m_Record.TotalWarpCount = value; }
    public int TotalItemUseCount { get => m_Record.TotalItemUseCount; set => m_Record.TotalItemUseCount = value; }

    /// <summary>Along the course.</summary>
    public int TotalDistance
    {
        get
        {
            // With X = 10 and XMax = 110, a racer at 30 has come 20, or 80 in reverse scroll. At
            // the goal the figure is fixed, so running on past the line adds nothing.
            var area = Battle.Map.MoveArea;
            var x = m_Parent.Node.Position.X;
            return (int)(IsGoal ? area.Width - Race.GoalLineOffset : Battle.Map.IsReverseScroll ? area.XMax - x : x - area.X);
        }
    }

    /// <summary>The place of this racer's face in the display; -1 without one.</summary>
    public int SubPlayerIndex =>
        Battle.PvpUICtrl.Alive() is { } ui ? Array.FindIndex(ui.CharacterSwitchButton, face => face != null && face.PvpPlayer == this) : -1;

    /// <summary>Null where nobody sees it.</summary>
    BattleUICharacterPvp? Face =>
        Battle.PvpUICtrl.Alive() is not { } ui ? null : IsUIEnable ? ui.CharacterFace : ui.CharacterSwitchButton.ElementAtOrDefault(SubPlayerIndex);

    public void Init(BattlePlayer parent, CoopPlayerVO? playerVO)
    {
        m_Parent = parent;
        // Taken once at the start, so GetSpd can place the racer between slow and fast by its
        // starting speed, whatever happens to its speed later.
        DefaultSpd = parent.Status.Spd;
        Coin = playerVO?.default_coin ?? 0;
        // Otherwise the first running frame would count the way from the origin to the start.
        m_PrevPosition = parent.Node.Position;

        var person = parent.CharacterVo;
        var type = person?.m_CharacterType ?? CharacterType.UNDEFINED;
        // The race's rate times a factor for the character's type, 1 without one. It is then
        // handed by ref to the table, which can put a rate for this very character in its place.
        m_CommonAttackCoinLostRate = Race.CommonAttackLostRate * (Race.GetCharacterTypeCoin(type)?.m_CommonAttackLostRate ?? 1f);
        pvp_motion_coin_lost_mast_Proxy.TryGetCoinLostRate(parent.Id, ref m_CommonAttackCoinLostRate);
        m_SkillCoinLostRate = Array.ConvertAll(parent.Skills, static skill =>
        {
            // Each skill starts from the race's rate, and an empty slot keeps it, so the indexes
            // still match the skills.
            var rate = Race.SkillLostRate;
            if (skill is not null)
                pvp_motion_coin_lost_mast_Proxy.TryGetCoinLostRate(skill.AccessoryId, ref rate);
            return rate;
        });
        m_SuperSkillCoinLostRate = Race.SuperSkillAttackLostRate;
        if (person?.m_chara_special_skill_level_mast_VO is { } art)
            pvp_motion_coin_lost_mast_Proxy.TryGetCoinLostRate(art.motion_id, ref m_SuperSkillCoinLostRate);
        // Without a character or a quest there is no row, and then neither the purse limit nor the
        // losses are adjusted for company.
        if (person is not null && SVO.battle_quest is { } quest)
            m_CoinMastVo = osd_coop_coin_mast_Proxy.Get(type, person.chara_id, quest.chapter_id);
    }

    public void UpdateManual()
    {
        ShowWaitingItem();
        CountWay();
        m_DashCoolTime = Math.Max(m_DashCoolTime - m_Parent.GameDeltaTime, 0f);
        UpdateIgnoreTargetTime();
        // Runs before UpdateItem: an item used here is gone from PvpItem, so a press in the same
        // frame can't use it again.
        UpdateAutoUseItem();
        UpdateItem();
    }

    void CountWay()
    {
        var place = m_Parent.Node.Position;
        if (!Battle.IsEvent && !IsGoal && (m_Parent.Mode.IsRun() || m_Parent.Mode.IsDash()))
            TotalMoveDistance += Vector3.Distance(place, m_PrevPosition);
        // Moves along even when nothing is counted. Way made in a warp or an event is thus
        // dropped, and doesn't turn up as one long step in the next run.
        m_PrevPosition = place;
    }

    public void PostUpdateManual() => UpdateWarp();

    public void AddCoin(int coin, ADD_COIN_TYPE type)
    {
        if (Battle.IsEvent || IsGoal)
            return;
        // Added as long, so a huge sum is clamped instead of wrapping round. The totals below take
        // the full amount all the same: with 95 coins and a limit of 100, a gain of 10 leaves 100
        // in the purse and adds 10 to the total.
        Coin = (int)Math.Clamp((long)Coin + coin, 0L, LimitCoin);
        (coin >= 1 ? TotalGetCoins : TotalLostCoins)[(int)type] += coin;
        if (Battle.PvpUICtrl != null)
            Battle.PvpUICtrl.OnCoin(m_Parent);
        if (Face.Alive() is { } face)
            face.SetCoinNum(Coin);
    }

    /// <summary>At least one of those that are there; in company less for those who carry well.</summary>
    public int CountLostCoins(float rate)
    {
        if (Coin < 1)
            return 0;
        // The row's factor can bring the rate to 0, and then nothing is lost; without this way out
        // the minimum of one coin below would still be taken.
        if (Battle.IsOsdCoop && m_CoinMastVo is { } row && (rate *= row.lost_rate) <= 0f)
            return 0;
        // The rate becomes a whole number of fractions first, so the division is exact integer
        // work. If the constant were 1000, 30 coins at 0.25 would give 30 * 250 / 1000 = 7, and at
        // 0.01 they would give 0, which is raised to 1.
        var share = (long)MathF.Round(rate * Define.PVP_COIN_SIGNIFICANT_DIGITS);
        return (int)Math.Max(1L, Coin * share / Define.PVP_COIN_SIGNIFICANT_DIGITS);
    }

    public void SendLostCoin(float rate, float time, ADD_COIN_TYPE type)
    {
        // A rate of 0 has to be stopped here, since CountLostCoins would make at least one coin of
        // it outside company. Only the device that leads the racer sends, or the same loss would
        // be told several times.
        if (rate > 0f && m_Parent.IsAttackEnable && !Battle.IsEvent && !IsGoal && CountLostCoins(rate) is var count and > 0)
            SA.m_PhotonNetworkCtrl.SendLostCoin(m_Parent, count, time, type);
    }

    public void OnWarpCoinLost() => SendLostCoin(Race.WarpLostRate, Race.WarpLostTimeSpan, ADD_COIN_TYPE.WARP);
    /// <summary>
    /// An index outside the skills gives the rate 0, and so no loss.
    /// </summary>
    public void OnSkillCoinLost(int skillIndex) => SendLostCoin(m_SkillCoinLostRate.ElementAtOrDefault(skillIndex), Race.SkillLostTime, ADD_COIN_TYPE.SKILL);
    public void OnSuperSkillCoinLost() => SendLostCoin(m_SuperSkillCoinLostRate, Race.SkillLostTime, ADD_COIN_TYPE.SUPER_SKILL);
    public void OnUseItemCoinLost() => SendLostCoin(Race.ItemUseLostRate, Race.SkillLostTime, ADD_COIN_TYPE.USE_ITEM);
    public void OnBuffCoinLost(float rate) => SendLostCoin(rate, 0f, ADD_COIN_TYPE.COMMON_ATTACK);

    /// <summary>Also at the goal, where the coins fall and the purse stays full.</summary>
    public void OnDashCoinLost(float rate)
    {
        // Must be kept before the new time is added. With 4 seconds left, a cool time of 2 and a
        // cap of 5, it holds 4 while the clock goes to 5. Both are set before the check for who
        // leads, so they run on every device that gets the call.
        m_PrevDashCoolTime = m_DashCoolTime;
        m_DashCoolTime = Math.Min(m_DashCoolTime + Race.DashCoolTime, Race.DashCoolTimeMax);
        if (m_Parent.IsAttackEnable && !Battle.IsEvent && CountLostCoins(rate) is var count and > 0)
            SA.m_PhotonNetworkCtrl.SendDashCoinLost(m_Parent, count);
    }

    public void OnConditionChange(CONDITION cond, CHARA_MODE motionId)
    {
        // The motion's own rate comes before all else. Once one is found the general rates below
        // aren't tried, even where a repeated attack then costs nothing.
        if (m_Parent.m_BattleMotion?.PvpMotionCoinLostRate is { } rates && rates.TryGetValue(motionId, out var rate))
        {
            if (motionId.IsDash())
                OnDashCoinLost(rate);
            else if (cond != CONDITION.OSD_ON_REPEAT_ATTACK)
                SendLostCoin(rate, 0f, ADD_COIN_TYPE.COMMON_ATTACK);
        }
        else if (cond.IsDashFlick() && motionId.IsDash())
            OnDashCoinLost(Race.DashCoinLostRate);
        else if (cond == CONDITION.OSD_COIN_LOST_ON_ATTACK
            || !m_Parent.IsTypeCommonAttack1 && m_Parent.TypeVo is { } type && chara_sort_mast_Proxy.IsCommonAttack1(type, (int)motionId))
            SendLostCoin(m_CommonAttackCoinLostRate, 0f, ADD_COIN_TYPE.COMMON_ATTACK);
    }

    /// <summary>A full purse carries farther, but hardly any more if the last dash is only just over.</summary>
    public float GetDashRange(float dashRange) =>
        Math.Min(float.Lerp(Race.CoinDashRange * Coin + dashRange, Race.MinDashRange, Math.Clamp(m_PrevDashCoolTime / Race.DashCoolTimeMax, 0f, 1f)),
            Race.MaxDashRange);

    /// <summary>Coins are heavy: those for whom running is easy feel each one.</summary>
    public float GetSpd(float playerSpd)
    {
        // Needs two entries, the slow runner's and the fast runner's; with fewer, coins have no
        // weight.
        if (Race.CoinMoveSpeedParams is not [var slow, var fast, ..])
            return playerSpd;
        // Where the racer stands between the two, from 0 to 1: for speeds 5 and 10, a starting
        // speed of 8 gives 0.6, and the three values below are mixed in that proportion.
        var share = Math.Clamp((DefaultSpd - slow.m_Speed) / (fast.m_Speed - slow.m_Speed), 0f, 1f);
        var start = float.Lerp(slow.m_StartCoinNum, fast.m_StartCoinNum, share);
        var perCoin = float.Lerp(slow.m_CoinMoveSpeed, fast.m_CoinMoveSpeed, share);
        // Never above the speed passed in, so the lower limit can't make a slowed racer faster.
        var floor = Math.Min(playerSpd, float.Lerp(slow.m_MinSpeed, fast.m_MinSpeed, share));
        var coins = Battle.IsOsdCoop ? Coin * Race.CoopOsdCoinMoveSpeedRate : Coin;
        // Only coins beyond the start number weigh, and perCoin has to be negative to slow anyone.
        // With a start of 14 and -0.02 per coin, 64 coins bring a speed of 8 down to 7.
        return Math.Max(perCoin * Math.Max(coins - start, 0f) + playerSpd, floor);
    }

    public void SetGoal()
    {
        if (IsGoal)
            return;
        // Time and flag are set before the event, so its listeners find both in place. The check
        // above lets the event go out once.
        SetClearTime();
        IsGoal = true;
        OnGoalEvent?.Invoke(m_Parent);
    }

    /// <summary>Once. In company whole seconds count.</summary>
    public void SetClearTime()
    {
        // 0 means still open, so in company the time is at least one second and can't be mistaken
        // for that. 75.5 seconds become 75000 in company and 75500 otherwise.
        if (m_Record.ClearTime <= 0)
            m_Record.ClearTime = Battle.IsOsdCoop ? Math.Max((int)Battle.GameTime, 1) * 1000 : (int)(Battle.GameTime * 1000f);
    }

    public PvpRecord GetSendPvpRecord()
    {
        IsRecordSync = true;
        m_Record.TotalDamage = TotalDamage;
        // This is the live record and not a copy; later coins and counts show in it.
        return m_Record;
    }

    public void SetPvpRecord(PvpRecord record)
    {
        (m_Record, IsRecordSync) = (record, true);
        // TotalDamage reads from the player, so without this the received figure would stay unseen
        // in the record.
        m_Parent.TotalDamageNoOverKill = record.TotalDamage;
    }
}
