/*
 * Gives a right to one member at a time, with the master as judge. BeginLock notes the request
 * here and sends TryLock to all; the master answers a free one with Lock, which also goes to all,
 * so every member stores the same owner and whoever asked gets his success or failure callback.
 * Unlock makes the right free again. All of this rests on m_LockDataList, which has one entry per
 * type, and UpdateLocks has to run regularly so that no request or right lasts for ever.
 */
namespace Tomoshibi;

/// <summary>Some things only one at a time may do; a lock says who.</summary>
public partial class PhotonNetworkCtrl
{
    public enum LockType { Default, SuperSkill }

    /// <summary>
    /// None is free, WaitLock is asked for but not yet decided, Locked is the master's decision.
    /// </summary>
    public enum LockState { None, WaitLock, Locked }

    /// <summary>Who holds a right, or asks for it.</summary>
    public sealed class LockData
    {
        public LockType LockType;
        public LockState LockState;
        /// <summary>
        /// The member's number in the room, -1 while nobody holds or asks.
        /// </summary>
        public int LockOwnerId;
        public float LockTime;
        /// <summary>
        /// Set only by BeginLock, so only where the request was made; Lock and Reset take them out,
        /// so a request is answered once.
        /// </summary>
        public Action? CallbackOnSuccessLock, CallbackOnFailedLock;

        public void Reset(LockType type) =>
            (LockType, LockState, LockOwnerId, LockTime, CallbackOnSuccessLock, CallbackOnFailedLock) = (type, LockState.None, -1, 0f, null, null);
    }

    const float MaximumLockTime = 30f;

    readonly List<LockData> m_LockDataList = [];

    void UpdateLocks()
    {
        // Walks a copy, since disconnecting and the callbacks can change the list.
        foreach (var data in m_LockDataList.ToArray())
        {
            data.LockTime += Clock.Delta;
            // Free locks count on too, without effect: a request or a grant sets the time back to
            // 0.
            if (data is not { LockTime: > MaximumLockTime, LockState: not LockState.None })
                continue;
            Disconnect(null);
            // Works even if disconnecting has already emptied the list, because a missing entry is
            // made anew.
            Unlock((byte)data.LockType);
            GetSuperSkillEnd(isTimedOut: true);
        }
    }

    /// <summary>
    /// Fails at once when the right is known to be taken or asked for; otherwise the answer comes
    /// later through one of the callbacks.
    /// </summary>
    public void BeginLock(LockType type, int owner, Action? succeeded, Action? failed)
    {
        var data = GetLockDataAtType(type);
        if (data.LockState != LockState.None)
        {
            failed?.Invoke();
            return;
        }
        (data.LockState, data.LockTime, data.LockOwnerId, data.CallbackOnSuccessLock, data.CallbackOnFailedLock) =
            (LockState.WaitLock, 0f, owner, succeeded, failed);
        // Comes after the entry is filled: alone, the answer may arrive inside this call, and Lock
        // finds the asker by WaitLock and owner.
        Call(CallTo.AllInOrder, nameof(TryLock), (byte)type, owner);
    }

    /// <summary>The master decides a request, the others remember it; while a battle tells something, nobody does.</summary>
    [RoomCall]
    public void TryLock(byte type, int owner)
    {
        if (SQ_BattleCtrl.Instance == null || SQ_BattleCtrl.Instance.IsEvent)
            return;
        var data = GetLockDataAtType((LockType)type);
        if (!IsMine)
        {
            // Only the first request is remembered; should this member become master,
            // DecideWaitingLocks decides it.
            if (data.LockState == LockState.None)
                (data.LockState, data.LockOwnerId, data.LockTime) = (LockState.WaitLock, owner, 0f);
        }
        else if (data.LockState != LockState.Locked)
            Call(CallTo.All, nameof(Lock), type, owner);
    }

    [RoomCall(MasterOnly = true)]
    public void Lock(byte type, int owner)
    {
        // Somebody who has left would never give the right back.
        if (IsGone(owner))
            return;
        var data = GetLockDataAtType((LockType)type);
        // If 2 and 3 both ask and the master names 2, member 2 finds his own number and succeeds,
        // while 3 finds 3 instead of 2 and fails. Whoever did not ask has no callback.
        var answer = data.LockState == LockState.WaitLock && data.LockOwnerId == owner ? data.CallbackOnSuccessLock : data.CallbackOnFailedLock;
        // Nobody holds it longer by taking it again.
        data.LockTime = data.LockState == LockState.Locked ? data.LockTime : 0f;
        (data.LockState, data.LockOwnerId, data.CallbackOnSuccessLock, data.CallbackOnFailedLock) = (LockState.Locked, owner, null, null);
        m_SuperSkillEndUsers.Clear();
        // Last, so that the callback already sees the right as given and may use the lock itself.
        answer?.Invoke();
    }

    public void Unlock(byte type)
    {
        var data = GetLockDataAtType((LockType)type);
        // Kept aside because Reset deletes it, and called afterwards so that it may ask again. A
        // right already granted has no callback left.
        var failed = data.CallbackOnFailedLock;
        data.Reset((LockType)type);
        failed?.Invoke();
    }

    public void UnlockAll()
    {
        foreach (var data in m_LockDataList.ToArray())
            Unlock((byte)data.LockType);
    }

    /// <summary>Whoever left before his great art began will never say that it is over.</summary>
    void ReleaseUnused()
    {
        // While time stands still a great art is running, and its lock must stay until that ends.
        if (SQ_BattleCtrl.Instance is { GameTimeScale: 0f })
            return;
        foreach (var data in m_LockDataList.Where(data => data.LockState != LockState.None && IsGone(data.LockOwnerId)).ToArray())
            Unlock((byte)data.LockType);
    }

    /// <summary>
    /// Outside a room nobody counts as gone, or a player on his own could never be given a lock.
    /// </summary>
    bool IsGone(int owner) => GetRoomPlayerCount() > 0 && m_Client.Find(owner) is null;

    /// <summary>The master before this one can no longer answer them.</summary>
    void DecideWaitingLocks()
    {
        foreach (var data in m_LockDataList.Where(static data => data.LockState == LockState.WaitLock).ToArray())
            TryLock((byte)data.LockType, data.LockOwnerId);
    }

    void DropLocks()
    {
        foreach (var data in m_LockDataList)
            data.CallbackOnFailedLock?.Invoke();
        m_LockDataList.Clear();
    }

    public bool IsAnyLock() => m_LockDataList.Exists(static data => data.LockState != LockState.None);

    /// <summary>The great art that runs is led here: by the player, or by the master for somebody who is not there.</summary>
    public bool IsSelfLock()
    {
        if (!IsConnected() || SVO.battle_coop_party is not { } party)
            return true;
        var owner = GetLockDataAtType(LockType.SuperSkill).LockOwnerId;
        // If owner 3 has left and a computer plays for him, the master gets true and the others
        // false. The master also gets true while nobody owns it, as -1 fits no member.
        return owner == party.player.photon_player_id
            || party.IsMasterClient && !party.sub_players.Exists(other => other.photon_player_id == owner && !other.npc);
    }

    /// <summary>
    /// None can also mean that somebody else has it; IsAnyLock tells whether any right is taken.
    /// </summary>
    public LockState GetLockState(LockType type, int owner) =>
        GetLockDataAtType(type) is var data && data.LockOwnerId == owner ? data.LockState : LockState.None;

    /// <summary>
    /// Never null: a type asked for the first time gets a free entry. Even a mere question can
    /// therefore lengthen the list.
    /// </summary>
    public LockData GetLockDataAtType(LockType type)
    {
        if (m_LockDataList.Find(data => data.LockType == type) is { } known)
            return known;
        var created = new LockData();
        created.Reset(type);
        m_LockDataList.Add(created);
        return created;
    }
}
