/*
 * Fills a fixed row of portrait slots from a list of character ids; slots beyond the list are
 * hidden with their parent node, and a picture appears once it is loaded.
 */
namespace Tomoshibi;

/// <summary>Who fights here now, or keeps the place since.</summary>
public sealed class QuestInfoDialogCharaIconViewCtrl : Component
{
    [Wired] List<Image> m_CharaIconList = [];
    List<string> shown = [];

    public void Init(List<string> ids)
    {
        shown = ids;
        for (var i = 0; i < m_CharaIconList.Count; i++)
        {
            var icon = m_CharaIconList[i];
            icon.Node.Active = false;
            icon.Node.Parent!.Active = i < ids.Count;
            if (i >= ids.Count)
                continue;
            ResourceUtil.LoadCharaIconImagePool(ids[i], (_, picture) =>
            {
                // The list itself marks the request: after an Init with another list, late
                // pictures for the former one are dropped.
                if (icon == null || picture is null || !ReferenceEquals(shown, ids))
                    return;
                icon.Sprite = new(picture);
                icon.Node.Active = true;
            });
        }
    }
}
