/*
 * Makes the coins of a race, moves them through their life and takes them away. Each coin is a
 * particle for its place and look plus a CoinData for the rest, joined by the number in the
 * particle's seed. LateUpdate steps every visible piece; when a coin is taken or too old, the
 * device just sends a message, and RemoveCoin is what takes it out of the list. A piece without a
 * CoinData is ended in the next LateUpdate. Coins must be created in the same order on all
 * devices, since numbers are simply counted up.
 */
namespace Tomoshibi;

/// <summary>
/// The coins on the road. Each has the same number on every device, for all make them from the same messages; where they roll is each device's own affair.
/// A device takes coins only for the racers that it leads, and the room's first clears away what lies too long.
/// </summary>
public sealed class BattlePvpCoinCtrl : Component
{
    public const int COIN_ID_NON = -1;

    const float LowestPlace = 0.2f, ReachHeight = 0.5f;
    /// <summary>A coin of the own ones that may be taken back again darkens so fast.</summary>
    const float ShadeTime = 0.5f;
    /// <summary>
    /// In the last three seconds a normal coin blinks; a bomb sounds a warning instead.
    /// </summary>
    const float BlinkTime = 3f;
    const float BlinksPerSecond = 4f;
    /// <summary>How bright the pictures are as everybody sees them; the own lost ones shine.</summary>
    const float CommonLight = 0.8f;

    /// <summary>The pieces of one kind. A piece's seed is the number of its coin.</summary>
    public sealed class ParticleData
    {
        [Wired] public ParticleSystem m_Particle = null!;

        /// <summary>Answers how many there was room for.</summary>
        public int Emit(Vector3 position, int num)
        {
            // With room for 3 and 5 asked for, 3 are made, and the caller has to deal with the
            // other 2.
            var count = Math.Clamp(num, 0, m_Particle.MaximumCount - m_Particle.Count);
            m_Particle.Node.Position = position;
            m_Particle.Emit(count);
            return count;
        }
    }

    public sealed class CoinData(int coinId, PVP_COIN_VALUE_TYPE valueType, BattlePlayer? damagePlayer, float delayTime, Vector3 velocity)
    {
        public readonly int m_CoinID = coinId;
        public readonly PVP_COIN_VALUE_TYPE m_ValueType = valueType;
        /// <summary>Whose coin it was; null for those that nobody has lost.</summary>
        public readonly BattlePlayer? m_DamagePlayer = damagePlayer;
        /// <summary>This device has said that it is gone.</summary>
        public bool m_LocalRemoved;
        /// <summary>
        /// The bomb's warning has sounded and must not sound again.
        /// </summary>
        public bool m_LocalTimeSe;
        public float m_DelayTime = delayTime;
        /// <summary>
        /// Time spent while the game stood still, which is given back to the coin's life.
        /// </summary>
        public float m_PauseTime;
        /// <summary>
        /// Kept here because a hidden piece has its speed set to zero until it appears.
        /// </summary>
        public readonly Vector3 m_Velocity = velocity;
    }

    /// <summary>In the order of <see cref="PVP_COIN_VALUE_TYPE"/>.</summary>
    [Wired] ParticleData[] m_ParticleDatas = [];
    [Wired] ParticleSystem m_GetEffect = null!;

    readonly List<CoinData> m_CoinDatas = [];
    readonly BattlePvpCoinTotal m_CoinTotal = new();
    /// <summary>Of every coin that ever had a number, so that nobody can claim what never was.</summary>
    readonly List<PVP_COIN_VALUE_TYPE> kinds = [];
    /// <summary>
    /// Pairs of racer and coin already counted; adding one a second time answers false, which is
    /// how TryCredit refuses it.
    /// </summary>
    readonly HashSet<(int Racer, int Coin)> credited = [];

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;
    static BattlePvpManager Race => Battle.PvpManager!;
    static bool IsMaster => SVO.battle_coop_party is { IsMasterClient: true };

    /// <summary>
    /// The next free number. It counts kinds, so that list must grow by one for each number and
    /// must never shrink.
    /// </summary>
    int m_UsedCoinID => kinds.Count;

    public void OnChangeTimeScale()
    {
        foreach (var pool in m_ParticleDatas)
            pool.m_Particle.Speed = Battle.GameTimeScale;
    }

    public void CreateCoin(Vector3 position, int value, float delayTime, BattlePlayer? damagePlayer, bool isLineDrop, float velocityRate)
    {
        // Splits the value into coins of each kind. Five coins have four gaps, so a delayTime of 1
        // lets them appear at 0, 0.25, 0.5, 0.75 and 1; a single coin has no gap and comes at
        // once.
        m_CoinTotal.CalcValue(value);
        var gaps = m_CoinTotal.GetSumNum() - 1;
        var delayStep = gaps >= 1 ? delayTime / gaps : 0f;
        // Spreads the coins evenly from position to where the racer loses them, the last one at
        // the far end.
        var step = gaps >= 1 && isLineDrop && damagePlayer != null ? (damagePlayer.PvpCtrl!.CoinLostPosition - position) / gaps : default;
        var delay = 0f;
        for (var kind = PVP_COIN_VALUE_TYPE.VALUE_100; kind >= PVP_COIN_VALUE_TYPE.VALUE_1; kind--)
        {
            if (m_CoinTotal.GetNum(kind) is not (> 0 and var count))
                continue;
            CreateCoin(position, step, kind, count, delay, delayStep, damagePlayer, velocityRate);
            // The next kind goes on where this one ended, so that all kinds together form one line
            // and one rhythm.
            position += step * count;
            delay += delayStep * count;
        }
        Battle.SoundManager.PlaySe(Define.PVP_COIN_CREATE_SE, position, 1f, 1f);
    }

    public void CreateCoin(Vector3 position, Vector3 addPosition, PVP_COIN_VALUE_TYPE valueType,
        int needNum, float startDelayTime, float addDelay, BattlePlayer? damagePlayer, float velocityRate)
    {
        // Keeps the coins from being made in or under the road.
        position.Y = Math.Max(position.Y, LowestPlace);
        var pool = m_ParticleDatas[(int)valueType];
        var count = pool.Emit(position, needNum);
        // Fresh pieces stand at the end of the particle list, so the last count entries are the
        // ones just made.
        var made = pool.m_Particle.Particles[^count..];
        for (var i = 0; i < count; i++)
        {
            ref var piece = ref made[i];
            // Number, seed and CoinData must be written before kinds.Add, which moves m_UsedCoinID
            // on to the next.
            piece.Seed = (uint)m_UsedCoinID;
            piece.Position = position;
            piece.Velocity *= velocityRate;
            m_CoinDatas.Add(new(m_UsedCoinID, valueType, damagePlayer, startDelayTime + i * addDelay, piece.Velocity));
            kinds.Add(valueType);
            position += addPosition;
        }
        // Numbers stay equal, also where there was more room.
        for (; count < needNum; count++)
        {
            // These coins have a number but no piece on this device, while another may have had
            // room. The room's first therefore reports them as gone with nobody as taker.
            if (IsMaster)
                SA.m_PhotonNetworkCtrl.SendRemoveCoin((short)Define.UNIT_ID_UNDEFINE, m_UsedCoinID, valueType.GetValue());
            kinds.Add(valueType);
        }
    }

    public void CreateBomCoin(Vector3 position, int sumNum)
    {
        var places = Race.CoinBomPositions;
        // What doesn't divide evenly goes to the first place: 10 bombs on 3 places make 4, 3 and
        // 3.
        for (var i = 0; i < places.Length; i++)
            CreateCoin(position + places[i], default, PVP_COIN_VALUE_TYPE.VALUE_BOMB,
                sumNum / places.Length + (i == 0 ? sumNum % places.Length : 0), 0f, 0f, null, 1f);
        Battle.SoundManager.PlaySe(Define.PVP_COIN_CREATE_SE, position, 1f, 1f);
    }

    protected override void LateUpdate()
    {
        // Without a battle, or during an event, the coins aren't stepped.
        if (SQ_BattleCtrl.Instance == null || Battle.IsEvent)
            return;
        var area = Battle.Map.MoveArea;
        for (var kind = 0; kind < m_ParticleDatas.Length; kind++)
            foreach (ref var piece in m_ParticleDatas[kind].m_Particle.Particles)
                if (GetCoinData((int)piece.Seed) is { } coin)
                    Step(ref piece, coin, area);
                else
                    piece.RemainingLifetime = 0f;
    }

    void Step(ref Particle piece, CoinData coin, Rect area)
    {
        // A coin that still hides can't be taken, blink or run out.
        if (coin.m_DelayTime > 0f && !Appear(ref piece, coin))
            return;
        if (Battle.GameTimeScale <= 0f)
            coin.m_PauseTime += Clock.Delta;
        var isBomb = coin.m_ValueType == PVP_COIN_VALUE_TYPE.VALUE_BOMB;
        var age = piece.StartLifetime - piece.RemainingLifetime;
        piece.Color = LightOf(coin, age) with { A = piece.Color.A };
        // Asked before the age, so a coin that is reached in its last frame still goes to the
        // racer. It stays in the list until RemoveCoin, and m_LocalRemoved keeps the message from
        // being sent each frame.
        if (!coin.m_LocalRemoved && FindTaker(piece.Position, coin, age, isBomb) is var player && player != null)
        {
            coin.m_LocalRemoved = true;
            SA.m_PhotonNetworkCtrl.SendRemoveCoin((short)player.UnitId, coin.m_CoinID, coin.m_ValueType.GetValue());
            return;
        }

        // With a life of 10, an age of 8 and a pause of 1, there are 3 seconds left.
        var left = (isBomb ? Race.BomCoinLifeTime : Race.CoinLifeTime) - (age - coin.m_PauseTime);
        if (isBomb && left < Race.BomCoinLifeTimeSe && !coin.m_LocalTimeSe)
        {
            coin.m_LocalTimeSe = true;
            Battle.SoundManager.PlaySe(Define.PVP_COIN_BOMB_TIME, piece.Position, 1f, 1f);
        }
        // Just the room's first lets coins run out, so that one device decides; the undefined unit
        // means that nobody gets it.
        if (!coin.m_LocalRemoved && IsMaster && left < 0f)
        {
            coin.m_LocalRemoved = true;
            SA.m_PhotonNetworkCtrl.SendRemoveCoin((short)Define.UNIT_ID_UNDEFINE, coin.m_CoinID, coin.m_ValueType.GetValue());
            return;
        }
        // The alpha is the fraction of four times the time left: 2.9 seconds give 11.6 and so 0.6.
        // It falls from 1 to 0 four times a second.
        if (!isBomb && left < BlinkTime)
            piece.Color.A = BlinksPerSecond * left - MathF.Floor(BlinksPerSecond * left);
        // The area is flat, so its Y stands for the world's Z.
        piece.Position.X = Math.Clamp(piece.Position.X, area.X, area.XMax);
        piece.Position.Z = Math.Clamp(piece.Position.Z, area.Y, area.YMax);
    }

    /// <summary>False while it still hides. Its age begins when it is seen.</summary>
    static bool Appear(ref Particle piece, CoinData coin)
    {
        // While the coin hides, its start lifetime follows the remaining one and its age stays 0.
        // When the delay ends at, say, -0.01, that overshoot becomes its first age.
        coin.m_DelayTime -= Clock.Delta;
        if (coin.m_DelayTime > 0f)
        {
            (piece.Color.A, piece.StartLifetime, piece.Velocity) = (0f, piece.RemainingLifetime, default);
            return false;
        }
        // A lost coin appears where the racer loses coins now, not where that was when the coin
        // was made.
        if (coin.m_DamagePlayer != null)
            piece.Position = coin.m_DamagePlayer.PvpCtrl!.CoinLostPosition;
        (piece.Color.A, piece.StartLifetime, piece.Velocity) = (1f, piece.RemainingLifetime - coin.m_DelayTime, coin.m_Velocity);
        Battle.SoundManager.PlaySe(Define.PVP_COIN_CREATE_SE, piece.Position, 1f, 1f);
        return true;
    }

    static Color LightOf(CoinData coin, float age)
    {
        var isOwn = coin.m_DamagePlayer != null && coin.m_DamagePlayer == Battle.Player;
        // The player's own coin has light 1 until the cool time is over, then 0.9 after a quarter
        // second and 0.8 after half a second.
        var light = isOwn ? float.Lerp(1f, CommonLight, Math.Clamp((age - Race.CoinDamageCoolTime) / ShadeTime, 0f, 1f)) : CommonLight;
        return new(light, light, light);
    }

    /// <summary>While the world stands still, only whoever holds it still reaches anything.</summary>
    static BattlePlayer? FindTaker(Vector3 place, CoinData coin, float age, bool isBomb)
    {
        var isRunning = Battle.GameDeltTime > 0f;
        // No one takes a coin that is too young. Bombs also don't react while the world stands
        // still, nor in this co-op mode.
        if (age < Race.CoinCoolTime || isBomb && (!isRunning || Battle.IsOsdCoop))
            return null;
        // The first racer in the list who is near enough gets it, even if another is nearer.
        // Whoever lost the coin must wait out the cool time, and distances are compared squared,
        // as CoinSqrSize is.
        foreach (var player in Battle.FieldPlayers)
            if (player != null && player.IsAttackEnable && player.PvpCtrl is { IsWarp: false, IsGoal: false } racer && (isRunning || player.IsSuperSkill)
                && !(Battle.IsOsdCoop && racer.IsCoinMax) && !(player == coin.m_DamagePlayer && age < Race.CoinDamageCoolTime)
                && Vector3.DistanceSquared(player.Node.Position + new Vector3(0f, ReachHeight, 0f), place) < Race.CoinSqrSize)
                return player;
        return null;
    }

    /// <summary>
    /// Searches the whole list, since RemoveCoin mixes its order. An index is good just until the
    /// next removal.
    /// </summary>
    public int GetCoinDataIndex(int coinId)
    {
        for (var i = 0; i < m_CoinDatas.Count; i++)
            if (m_CoinDatas[i].m_CoinID == coinId)
                return i;
        return COIN_ID_NON;
    }

    /// <summary>Null when no coin of that number lies here.</summary>
    public CoinData? GetCoinData(int coinId) => GetCoinDataIndex(coinId) is >= 0 and var index ? m_CoinDatas[index] : null;

    public int GetCoinParticleIndex(PVP_COIN_VALUE_TYPE valueType, int coinId)
    {
        var pieces = m_ParticleDatas[(int)valueType].m_Particle.Particles;
        // A negative number finds nothing; the seeds are unsigned.
        for (var i = 0; i < pieces.Length && coinId >= 0; i++)
            if (pieces[i].Seed == coinId)
                return i;
        return COIN_ID_NON;
    }

    /// <summary>There was a coin of that number and value, and this racer hasn't had it yet.</summary>
    public bool TryCredit(int racer, int coinId, int value) =>
        coinId >= 0 && coinId < m_UsedCoinID && kinds[coinId].GetValue() == value && credited.Add((racer, coinId));

    /// <summary>What this device has said may never have reached anybody.</summary>
    public void ForgetClaims()
    {
        // Lets Step send its message again for each coin that still lies here.
        foreach (var coin in m_CoinDatas)
            coin.m_LocalRemoved = false;
    }

    public void RemoveCoin(int coinId, bool isGet)
    {
        // The coin must be in the list, so callers ask GetCoinData first; a number that had no
        // room here has no entry.
        var index = GetCoinDataIndex(coinId);
        var kind = m_CoinDatas[index].m_ValueType;
        // The piece may be gone already; then the entry is removed without sound or effect.
        if (GetCoinParticleIndex(kind, coinId) is >= 0 and var found)
        {
            var place = m_ParticleDatas[(int)kind].m_Particle.Particles[found].Position;
            // A bomb goes off whether a racer touched it or its time ran out, so isGet plays no
            // part. In co-op it reaches other targets than in a normal race.
            if (kind == PVP_COIN_VALUE_TYPE.VALUE_BOMB)
                Battle.Map.AddGimmick(null, null, Define.PVP_ITEM_COIN_BOM, 1, Battle.IsOsdCoop ? REGION.PLAYER_GIMMICK : REGION.ENEMY_AND_PLAYER_GIMMICK,
                    place, false, default, Vector3.One, "", (CHARA_MODE)Define.PVP_ITEM_COIN_BOM_START_MOTION_ID, Define.UNIT_ID_UNDEFINE, null);
            else if (isGet)
            {
                Battle.SoundManager.PlaySe(Define.PVP_COIN_GET_SE, place, 1f, 1f);
                m_GetEffect.Node.Position = place;
                // Stopped first, so that the effect starts anew when one coin follows closely on
                // another.
                m_GetEffect.Stop();
                m_GetEffect.Play();
            }
        }
        // The last entry fills the gap, which spares moving the rest but changes the order. kinds
        // keeps its entry, so the number isn't given out again and can still be credited.
        m_CoinDatas[index] = m_CoinDatas[^1];
        m_CoinDatas.RemoveAt(m_CoinDatas.Count - 1);
    }
}
