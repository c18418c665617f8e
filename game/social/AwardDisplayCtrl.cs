namespace Tomoshibi;

/// <summary>A player's title: its name and its small picture.</summary>
public sealed class AwardDisplayCtrl : Component
{
    [Wired] Image m_IconImage = null!;
    [Wired] Text m_AwardNameText = null!;
    string shown = "";

    public void SetActive(bool isActive) => Node.Active = isActive;

    /// <summary>An unknown title hides the badge.</summary>
    public void Init(string awardId)
    {
        if (award_mast_proxy.Get_award_mast_VO_From_Id(awardId) is not { } award)
        {
            SetActive(false);
            return;
        }
        shown = awardId;
        m_AwardNameText.Value = award.award_name;
        m_IconImage.Node.Active = false;
        ResourceUtil.LoadAwardMiniIconImage(awardId, sprite =>
        {
            // A row of a list may show another player by now.
            if (this != null && shown == awardId)
                OnLoadIconFinished(sprite);
        });
    }

    public void OnLoadIconFinished(Sprite? sprite)
    {
        m_IconImage.Sprite = sprite;
        m_IconImage.Node.Active = sprite is not null;
    }
}
