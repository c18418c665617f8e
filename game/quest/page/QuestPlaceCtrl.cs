using System.Globalization;

namespace Tomoshibi;

/// <summary>The place of the story's chapter that is open, over the village that lies behind all lists.</summary>
public sealed class QuestPlaceCtrl : Component
{
    const float FadeTime = 0.3f;
    /// <summary>The chapter that the village belongs to.</summary>
    const int VillageChapter = 2;

    [Wired] CanvasGroup m_Group = null!;
    [Wired] Image m_Picture = null!;
    string shown = "";

    /// <param name="chapter">Its number; 0 where nothing of the story is open.</param>
    public void Show(int chapter)
    {
        var place = string.Create(CultureInfo.InvariantCulture, $"bg03{chapter:00}00");
        if (place == shown)
            return;
        shown = place;
        if (chapter > 0 && chapter != VillageChapter)
            ResourceUtil.LoadAdventureBg(place, Take);
        else
            Take(place, null);
    }

    /// <summary>Another chapter may have been opened meanwhile.</summary>
    void Take(string place, Texture? texture)
    {
        if (this == null || place != shown)
            return;
        Tweens.Stop(Node);
        if (texture is null)
        {
            Fade(0f);
            return;
        }
        m_Picture.Sprite = new(texture);
        m_Group.Alpha = 0f;
        Fade(1f);
    }

    void Fade(float alpha) => Tweens.Value(Node, m_Group.Alpha, alpha, FadeTime, value => m_Group.Alpha = value, Ease.Linear);
}
