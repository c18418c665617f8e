/*
 * Asks the server for the titles and for a change of the worn one, with a proxy for each request.
 * The worn title's id in SVO.user_data changes in the answer's callback, not when the request is
 * made.
 */
namespace Tomoshibi;

/// <summary>The player's titles, and which of them he wears.</summary>
public static class AwardProxy
{
    public static BaseProxy m_List { get; } = new();
    public static BaseProxy m_Attach { get; } = new();
    public static BaseProxy m_Remove { get; } = new();

    public static void AwardList(Action<List<AwardVO>> callback) => m_List.Ask("AwardList", [], data => callback(AwardListDeserialize(data)));
    /// <summary>
    /// Only the player's data is updated. The is_set of titles listed earlier stays as it was until
    /// someone changes it or asks for the list again.
    /// </summary>
    public static void AwardAttach(string awardId) => m_Attach.Ask("AwardAttach", new() { ["award_id"] = awardId }, _ => SVO.user_data.award_id = awardId);
    public static void AwardRemove() => m_Remove.Ask("AwardRemove", [], static _ => SVO.user_data.award_id = "");

    public static List<AwardVO> AwardListDeserialize(Dictionary<string, object?> data) =>
        [.. DictionaryUtil.GetObjects(data, "award").Select(AnswerReader.Read<AwardVO>)];
}
