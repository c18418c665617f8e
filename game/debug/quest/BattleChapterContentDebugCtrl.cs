/*
 * One entry of a chapter list: Init writes the text and keeps the id, which a tap hands to the
 * callback. Subclasses pick the second line through Describe.
 */
namespace Tomoshibi;

public class BattleChapterContentDebugCtrl : Component
{
    [Wired] Text m_Text = null!;

    Action<string>? m_CallbackContent;
    string m_ChapterId = "";

    protected virtual string Describe(battle_chapter_mast_VO row) => row.chapter_name;

    public void Init(battle_chapter_mast_VO row, Action<string>? callback)
    {
        (m_ChapterId, m_CallbackContent) = (row.chapter_id, callback);
        m_Text.Value = $"{m_ChapterId}\n{Describe(row)}";
    }

    public void OnClickContent() => m_CallbackContent?.Invoke(m_ChapterId);
}
