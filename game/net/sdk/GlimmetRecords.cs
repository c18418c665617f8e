namespace Tomoshibi;

public sealed class GlimmetProductCriteria(int currencyId) : IGlimmetRecord
{
    public int CurrencyId { get; set; } = currencyId;
    public int? Label { get; init; }
    public int ProductType { get; init; }
    public string? MasterGroupName { get; init; }
    public (string Name, object? Value)[] Members =>
        [("currencyId", CurrencyId), ("label", Label), ("productType", ProductType), ("masterGroupName", MasterGroupName)];
}

public sealed class GlimmetHadoopLogData : IGlimmetRecord
{
    public string? EventId { get; set; }
    public string? JsonData { get; set; }
    public (string Name, object? Value)[] Members => [("eventId", EventId), ("jsonData", JsonData)];
}

public sealed class GlimmetPlayerCriteria : IGlimmetRecord
{
    public string? Key { get; init; }
    public string? EqualTo { get; init; }
    public int? NumberFrom { get; init; }
    public int? NumberTo { get; init; }
    public string? StringStartsWith { get; init; }
    public bool OnlyFriends { get; init; }
    public bool ExcludeAccountBan { get; init; }
    public (string Name, object? Value)[] Members =>
        [("key", Key), ("equalTo", EqualTo), ("numberFrom", NumberFrom), ("numberTo", NumberTo),
            ("stringStartsWith", StringStartsWith), ("onlyFriends", OnlyFriends), ("excludeAccountBan", ExcludeAccountBan)];
}

public sealed class GlimmetGuildCriteria : IGlimmetRecord
{
    public string? Name { get; init; }
    public int? PointFrom { get; init; }
    public int? PointTo { get; init; }
    public int? GuildPolicyId { get; init; }
    public int? MasterPlayerId { get; init; }
    public int? AutoAccept { get; init; }
    public int? SortKey { get; init; }
    public int? SortOrder { get; init; }
    public (string Name, object? Value)[] Members =>
        [("name", Name), ("pointFrom", PointFrom), ("pointTo", PointTo), ("guildPolicyId", GuildPolicyId),
            ("masterPlayerId", MasterPlayerId), ("autoAccept", AutoAccept), ("sortKey", SortKey), ("sortOrder", SortOrder)];
}

public sealed class GlimmetBbsThreadCriteria : IGlimmetRecord
{
    public int Op { get; init; }
    public int ThreadOwnerId { get; init; }
    public string? ThreadGroup { get; init; }
    public bool ExcludeBlockedThreads { get; init; }
    public (string Name, object? Value)[] Members =>
        [("op", Op), ("threadOwnerId", ThreadOwnerId), ("threadGroup", ThreadGroup), ("excludeBlockedThreads", ExcludeBlockedThreads)];
}

public sealed class GlimmetBbsThreadInfo : IGlimmetRecord
{
    public string? Title { get; init; }
    public string? Detail { get; init; }
    public string? ThreadGroup { get; init; }
    public string? Extra { get; init; }
    public int MinCommentBytes { get; init; }
    public int MaxCommentBytes { get; init; }
    public int MaxComments { get; init; }
    public int ExpireDays { get; init; }
    public int ThreadScore { get; init; }
    public int[]? ReadPlayerIds { get; init; }
    public int[]? WritePlayerIds { get; init; }
    public int[]? UpdatePlayerIds { get; init; }
    public int ApplyOwnerBlacklist { get; init; }
    public (string Name, object? Value)[] Members =>
    [
        ("title", Title), ("detail", Detail), ("threadGroup", ThreadGroup), ("extra", Extra),
        ("minCommentBytes", MinCommentBytes), ("maxCommentBytes", MaxCommentBytes),
        ("maxComments", MaxComments), ("expireDays", ExpireDays), ("threadScore", ThreadScore), ("readPlayerIds", GlimmetAPIBase.List(ReadPlayerIds)),
        ("writePlayerIds", GlimmetAPIBase.List(WritePlayerIds)),
        ("updatePlayerIds", GlimmetAPIBase.List(UpdatePlayerIds)), ("applyOwnerBlacklist", ApplyOwnerBlacklist),
    ];
}

public sealed class GlimmetBbsCommentCriteria : IGlimmetRecord
{
    public int WriterId { get; init; }
    public bool ExcludeDeleted { get; init; }
    public (string Name, object? Value)[] Members => [("writerId", WriterId), ("excludeDeleted", ExcludeDeleted)];
}

public sealed class GlimmetBbsCommentInfo : IGlimmetRecord
{
    public string? Content { get; init; }
    public string? Nickname { get; init; }
    public string? Extra { get; init; }
    public int ReplyTo { get; init; }
    public bool Sage { get; init; }
    public (string Name, object? Value)[] Members => [("content", Content), ("nickname", Nickname), ("extra", Extra), ("replyTo", ReplyTo), ("sage", Sage)];
}

public sealed class GlimmetStationaryRaidbossEffectData : IGlimmetRecord
{
    public int EffectId { get; init; }
    public int NumberOfTimes { get; init; }
    public int DurationSeconds { get; init; }
    public (string Name, object? Value)[] Members => [("effectId", EffectId), ("numberOfTimes", NumberOfTimes), ("durationSeconds", DurationSeconds)];
}

public sealed class GlimmetFCMPushNotificationPayload : IGlimmetRecord
{
    public string? Message { get; init; }
    public int? TimeToLive { get; init; }
    public string? IOSCategory { get; init; }
    public int? IOSBadgeNumber { get; init; }
    public string? IOSSoundPath { get; init; }
    public string? IOSMediaAttachment { get; init; }
    public string? AndroidMessageTitle { get; init; }
    public string? AndroidCollapseKey { get; init; }
    public string? AndroidIconName { get; init; }
    public string? AndroidChannelId { get; init; }
    public string? Extras { get; init; }
    public (string Name, object? Value)[] Members =>
    [
        ("message", Message), ("timeToLive", TimeToLive), ("iOSCategory", IOSCategory),
        ("iOSBadgeNumber", IOSBadgeNumber), ("iOSSoundPath", IOSSoundPath), ("iOSMediaAttachment", IOSMediaAttachment),
        ("androidMessageTitle", AndroidMessageTitle), ("androidCollapseKey", AndroidCollapseKey),
        ("androidIconName", AndroidIconName), ("androidChannelId", AndroidChannelId), ("extras", Extras),
    ];
}

public sealed class GlimmetLogData : IGlimmetRecord
{
    public string? Label { get; set; }
    public string? JsonData { get; set; }
    public (string Name, object? Value)[] Members => [("label", Label), ("jsonData", JsonData)];
}

public sealed class GlimmetMessageCriteria : IGlimmetRecord
{
    public int? Label { get; init; }
    public (string Name, object? Value)[] Members => [("label", Label)];
}

public sealed class GlimmetInventoryCriteria : IGlimmetRecord
{
    public enum InventoryType
    {
        ALL = -1, PURCHASED = 100, GIVEN_AS_LOGIN_BONUS = 105, REWARD_FOR_INVITATION = 106, PURCHASED_WITH_VC = 108, GIVEN_AS_ACHIEVEMENT = 109,
        GIVEN_AS_CBT_INCENTIVE = 110, GIVEN_AS_RANKING_REWARD = 111, GIVEN_AS_STEP_UP_LOT = 113,
    }

    public bool OnlyUnreceived { get; init; }
    public int Type { get; init; }
    public int[]? Types { get; init; }
    public (string Name, object? Value)[] Members => [("onlyUnreceived", OnlyUnreceived), ("type", Type), ("types", GlimmetAPIBase.List(Types))];
}

public sealed class GlimmetPlayerCounterCriteria : IGlimmetRecord
{
    public int PlayerId { get; init; }
    public string[]? PlayerCounterMasterNames { get; init; }
    public (string Name, object? Value)[] Members => [("playerId", PlayerId), ("playerCounterMasterNames", GlimmetAPIBase.List(PlayerCounterMasterNames))];
}

public sealed class GlimmetPlayerCounterInfo : IGlimmetRecord
{
    public int PlayerId { get; init; }
    public string? PlayerCounterMasterName { get; init; }
    public int CountDelta { get; init; }
    public (string Name, object? Value)[] Members => [("playerId", PlayerId), ("playerCounterMasterName", PlayerCounterMasterName), ("countDelta", CountDelta)];
}

public sealed class GlimmetSharedResourceSearchCriteria : IGlimmetRecord
{
    public int Type { get; init; }
    public string? ResourceValue { get; init; }
    public int SearchOp { get; init; }
    public (string Name, object? Value)[] Members => [("type", Type), ("resourceValue", ResourceValue), ("searchOp", SearchOp)];
}

public sealed class GlimmetRaidbossEffectData : IGlimmetRecord
{
    public int EffectId { get; init; }
    public int NumberOfTimes { get; init; }
    public int DurationSeconds { get; init; }
    public (string Name, object? Value)[] Members => [("effectId", EffectId), ("numberOfTimes", NumberOfTimes), ("durationSeconds", DurationSeconds)];
}
