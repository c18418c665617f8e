/*
 * Lists the chapters that IsListed lets through, which subclasses narrow by overriding it. Each
 * entry gets the callback given to Init.
 */
namespace Tomoshibi;

/// <summary>All chapters.</summary>
public class BattleChapterListDebugCtrl : DebugPicker<battle_chapter_mast_VO>
{
    readonly BaseDebug m_BaseDebug = new();
    Action<string>? m_CallbackContent;

    protected virtual bool IsListed(battle_chapter_mast_VO chapter) => true;

    public void Init(Action<string> callback)
    {
        // Stored before the list is built, because Fill passes it on to the entries.
        m_CallbackContent = callback;
        UpdateList();
    }

    public void UpdateList()
    {
        // A missing table is logged and shown as an empty list.
        if (battle_chapter_mast_Proxy.m_battle_chapter_mast_VOs is null)
            m_BaseDebug.LogError("battle_chapter_mast_VOsの読み込みに失敗しました。");
        ShowRows([.. (battle_chapter_mast_Proxy.m_battle_chapter_mast_VOs?.elements ?? []).Where(IsListed)]);
    }

    protected override void Fill(Node item, battle_chapter_mast_VO row) => item.Get<BattleChapterContentDebugCtrl>()!.Init(row, m_CallbackContent);
}
