namespace Tomoshibi;

/// <summary>Who fights here now.</summary>
public sealed class QuestInfoDialogCharaIconViewCtrl : Component
{
    [Wired] List<Image> m_CharaIconList = [];

    public void Init(List<string>? ids)
    {
        foreach (var icon in m_CharaIconList)
            icon.Node.Active = false;
        for (var i = 0; i < Math.Min(ids?.Count ?? 0, m_CharaIconList.Count); i++)
        {
            var icon = m_CharaIconList[i];
            icon.Node.Parent!.Active = true;
            ResourceUtil.LoadCharaIconImagePool(ids![i], (_, picture) =>
            {
                if (icon == null || picture is null)
                    return;
                icon.Sprite = new(picture);
                icon.Node.Active = true;
            });
        }
    }
}
