/*
 * Keeps the player's side of the fight in overlapping lists: everybody, those on the field, those
 * who wait, and the other members of a room. Members come in through the Add methods, which also
 * hook up the events for death, switching and reaching the goal; those events lead on to the flows
 * for the ending and the race. SwitchPlayer trades the steered character for a waiting one, and
 * the switch stays open until EndSwitch clears the flag and gives the camera its target back. The
 * frame update calls the collision and update passes near the end, which walk these lists together
 * with enemies, gimmicks and bullets.
 */
using static Tomoshibi.BattleCharacterBase;

namespace Tomoshibi;

/// <summary>Who fights on the player's side, who of them is on the field, and what happens to them.</summary>
public partial class SQ_BattleCtrl
{
    public const ushort FRIEND_UNIT_ID = 4;

    /// <summary>
    /// The Add methods put a character into m_AllPlayers and into either the field or the
    /// background list; m_CoopNpcPlayers is a second listing of room members other than oneself.
    /// </summary>
    readonly List<BattlePlayer> m_AllPlayers = [], m_FieldPlayers = [], m_BackGroundPlayers = [], m_CoopNpcPlayers = [];
    BattlePlayer? m_Player, m_Friend;

    public List<BattlePlayer> AllPlayer => m_AllPlayers;
    /// <summary>Alone, the one whom the player steers comes first; in a room everybody stands in its order.</summary>
    public List<BattlePlayer> FieldPlayers => m_FieldPlayers;
    public List<BattlePlayer> BackGroundPlayers => m_BackGroundPlayers;
    /// <summary>Whom the player steers.</summary>
    public BattlePlayer? Player => m_Player;
    public BattlePlayer? Friend => m_Friend;
    public BattlePlayer? SwitchOutPlayer { get; set; }
    public bool IsSwitching { get; set; }

    internal void AddPartyMember(BattlePlayer player)
    {
        // The order of calls matters: whoever is added first is steered and starts on the field,
        // the rest wait. She must also be added before the friend, because SwitchPlayer writes to
        // place 0 of m_FieldPlayers.
        if (m_Player == null)
        {
            m_Player = player;
            player.SetStartPlayer();
            m_FieldPlayers.Add(player);
        }
        else
        {
            player.SetActive(false);
            if (player.BattleUiMiniHp != null)
                player.BattleUiMiniHp.Close();
            m_BackGroundPlayers.Add(player);
        }
        AddOwn(player);
    }

    /// <summary>
    /// The friend bypasses AddOwn, so no handler for death or switching is attached here.
    /// </summary>
    internal void AddFriend(BattlePlayer friend)
    {
        m_Friend = friend;
        m_AllPlayers.Add(friend);
        m_FieldPlayers.Add(friend);
    }

    /// <summary>
    /// The order of calls fixes the places in m_FieldPlayers, and GetCharacterByUnitId uses a
    /// player's unit id as such a place. Nobody is put among the waiting, so with a party built
    /// only this way SwitchPlayer returns -1.
    /// </summary>
    internal void AddRoomMember(BattlePlayer player, bool isSelf)
    {
        if (isSelf)
        {
            m_Player = player;
            AddOwn(player);
            if (player.PvpCtrl is { } own)
                own.OnGoalEvent += OnPvpGoalPlayer;
        }
        else
        {
            // Others get their own death handler: the fall of a room member sets a time limit for
            // continuing, while one's own starts the routine for a dead player.
            m_CoopNpcPlayers.Add(player);
            player.OnDeadEvent += OnDeadCoopMember;
            if (player.PvpCtrl is { } other)
                other.OnGoalEvent += OnPvpGoalNpc;
            m_AllPlayers.Add(player);
        }
        m_FieldPlayers.Add(player);
    }

    void AddOwn(BattlePlayer player)
    {
        player.OnSwitchInEndEvent += OnSwitchInPlayer;
        player.OnDeadEvent += OnDeadPlayer;
        m_AllPlayers.Add(player);
    }

    /// <summary>
    /// Null for a place below 0 or past the end.
    /// </summary>
    public BattlePlayer? GetSwitchCharacter(int index) => m_BackGroundPlayers.ElementAtOrDefault(index);

    /// <summary>Somebody who waits takes the field; below 0 the first who lives. Returns her place, or -1 if there is nobody.</summary>
    public int SwitchPlayer(int index)
    {
        // With a dead one at 0 and a living one at 1, an index of -1 becomes 1. If all are dead,
        // FindIndex gives -1 again and the next check ends the call. A place given by the caller
        // isn't tested for death.
        if (index < 0)
            index = m_BackGroundPlayers.FindIndex(static waiting => !waiting.IsDead);
        if (index < 0 || index >= m_BackGroundPlayers.Count)
            return -1;
        // The steered player can't be null here: AddPartyMember fills the background only once
        // somebody is steered.
        var (leaving, coming) = (m_Player!, m_BackGroundPlayers[index]);
        SwitchOutPlayer = leaving;
        m_Player = coming;
        // The one who leaves takes the very place the other had, so the others keep theirs and the
        // returned index leads to her.
        m_BackGroundPlayers[index] = leaving;
        coming.IsLeft = leaving.IsLeft;
        // The camera follows nobody during the switch; EndSwitch points it at m_Player, who is the
        // newcomer by then.
        m_Camera.LookTarget = null;
        leaving.SwitchBackGround(false, index, leaving.MotionCenterPos);
        coming.SwitchBackGround(true, index, leaving.MotionCenterPos);
        IsSwitching = true;
        // Place 0 belongs to the steered one when playing alone; the friend behind her isn't
        // moved.
        m_FieldPlayers[0] = coming;
        m_BattleUI.SwitchReset(coming, leaving, index);
        return index;
    }

    void OnSwitchInPlayer(BattleCharacterBase player) => EndSwitch();

    /// <summary>She has come, or something else has come between.</summary>
    internal void EndSwitch()
    {
        // Nothing here needs a running switch, so a call without one just points the camera at
        // m_Player again.
        IsSwitching = false;
        m_Camera.LookTarget = m_Player;
    }

    void OnDeadPlayer(BattleCharacterBase player) => StartRoutine(ending.CoroutinePlayerDead(player));
    public void OnLosePlayer(BattleCharacterBase target) => StartRoutine(ending.CoroutinePlayerDead(target));
    public void OnBreakPlayer(BattleCharacterBase player) => StartRoutine(ending.CoroutinePlayerBreak(player, false));

    void OnPvpGoalPlayer(BattlePlayer player) => PvpGoal();
    void OnPvpGoalNpc(BattlePlayer player) => StartRoutine(race.CoroutinePvpGoalNpc(player));

    static void OnDeadCoopMember(BattleCharacterBase player)
    {
        // Only members of type PHOTON_PLAYER get the limit; for other types, or without a
        // ContinueLimitTimeCtrl, nothing happens.
        if (player is BattlePlayer { CharacterType: CHARACTER_TYPE.PHOTON_PLAYER } member)
            member.ContinueLimitTimeCtrl?.Set(Define.COOP_GAMEOVER_TIMELIMIT, Define.COOP_GAMEOVER_TIMELDELAY);
    }

    /// <summary>Over whoever says it.</summary>
    public void OnRecieveRadioChatMessage(int photonId, string message)
    {
        if (this == null)
            return;
        var sender = SVO.battle_coop_party?.GetPlayerVOByPhotonId(photonId);
        // Without a party, or with an id nobody in it has, the message counts as one's own. So
        // sender is known to be set wherever it is compared with UserId, and if no living speaker
        // is found the message is dropped.
        var isSelf = sender is null || sender.self;
        if ((isSelf ? m_Player : m_CoopNpcPlayers.Find(member => member.UserId == sender!.user_id)).Alive() is { } speaker)
            speaker.PlayBalloonPopup(message, isSelf);
    }

    public void ModeChangePlayer(CHARA_MODE mode)
    {
        // In a room one's own character keeps her mode once dead; alone, a dead one is changed as
        // well.
        if (m_Player != null && !(IsCoop && m_Player.IsDead))
            m_Player.ModeChange(mode);
    }

    public void ModeChangeFriendAndPhotonNpc(CHARA_MODE mode, bool? isLeft = null)
    {
        foreach (var player in m_FieldPlayers)
        {
            if (player == null || player == m_Player || player.IsDead)
                continue;
            // The side is set before the mode, so the new mode already starts with it. Null leaves
            // everybody facing as they are.
            if (isLeft is { } side)
                player.IsLeft = side;
            player.ModeChange(mode);
        }
    }

    public void ReleaseThrowChildFieldPlayer()
    {
        foreach (var player in m_FieldPlayers)
        {
            player.ReleaseThrowChild();
            player.ReleaseThrowChildren(null);
            // Whoever still holds him goes with the stage.
            player.ReleaseThrown();
        }
    }

    /// <summary>Bodies push each other apart. Players don't push players, and things stay where they are.</summary>
    internal void UpdateCharacterCollision()
    {
        m_BattleGravityCtrl.Update();
        // Destroyed actors are taken out first, so the loops below need no test for null. Gimmicks
        // aren't cleaned out here, which is why Push tests for it.
        m_FieldPlayers.RemoveAll(static player => player == null);
        m_Map.Enemies.RemoveAll(static enemy => enemy == null);
        var enemies = m_Map.Enemies;
        // Bodies are all opened before the first push and closed only after the last, so a new
        // kind of push belongs between the two loops.
        foreach (var actor in m_FieldPlayers.Concat<BattleCharacterBase>(enemies))
            actor.BodyCollider?.StartCollision();
        foreach (var player in m_FieldPlayers)
            Push(player, enemies);
        // Skipping those up to i handles a pair once: with three enemies the pairs are 0-1, 0-2
        // and 1-2. Pairs of player and enemy are already done by the loop above.
        for (var i = 0; i < enemies.Count; i++)
            Push(enemies[i], enemies.Skip(i + 1));
        foreach (var actor in m_FieldPlayers.Concat<BattleCharacterBase>(enemies))
            actor.BodyCollider?.EndCollision();
    }

    void Push(BattleCharacterBase actor, IEnumerable<BattleCharacterBase> others)
    {
        // The flag of the pushing actor decides, not that of the other. Gimmicks join the others
        // for each actor but never push themselves.
        if (actor.BodyCollider is not { CharaCollisionEnableSelf: true } body)
            return;
        foreach (var other in others.Concat(m_Map.Gimmicks))
            if (other != null)
                body.SetCollision(other);
    }

    void UpdateBackGroundPlayers()
    {
        foreach (var player in m_BackGroundPlayers)
            player.UpdateBackGround();
    }

    void UpdateCharacterAfterPos()
    {
        // Those who wait are usually switched off and skipped; one whose node is active in the
        // scene is still updated like the rest.
        foreach (var actor in m_FieldPlayers.Concat<BattleCharacterBase>(m_Map.Enemies).Concat(m_Map.Gimmicks)
            .Concat(m_BackGroundPlayers.Where(static player => player != null && player.Node.ActiveInScene)).Concat(m_Bullets))
            if (actor != null)
                actor.UpdateAfterPos();
    }

    /// <summary>Frees everybody from the time of the game, or binds them to it again.</summary>
    public bool ResetNoTimeScale
    {
        set
        {
            // Uses m_AllPlayers, so those who wait are reached too. It touches only who is there
            // at the moment of the call; a bullet added later keeps its own setting.
            foreach (var actor in m_AllPlayers.Concat<BattleCharacterBase>(m_Map.Enemies).Concat(m_Map.Gimmicks).Concat(m_Bullets))
                if (actor != null)
                    actor.NoGameTimeScale = value;
        }
    }
}
