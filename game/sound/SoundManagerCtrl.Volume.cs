/*
 * Sets the volume of each category as the product of two factors: the main volume, which
 * LoadAndSetVolume takes from the preferences, and the sub volume, which fades move. A change to
 * either factor goes through ApplyVolume, so a main volume of 0.8 with a sub volume of 0.5 sends
 * 0.4.
 */
using System.Collections;
using static Tomoshibi.Adx2Const;

namespace Tomoshibi;

public partial class SoundManagerCtrl
{
    public void LoadAndSetVolume()
    {
        for (var category = CATEGORY.BGM; category < CATEGORY.MAX; category++)
            SetMainVolume(category,
                Preferences.GetFloat(OutGameConst.settingSoundPrefsKeys[(int)category], OutGameConst.settingSoundDefaultValues[(int)category]));
    }

    /// <summary>The player's own volume.</summary>
    public void SetMainVolume(CATEGORY category, float volume)
    {
        m_MainVolume[(int)category] = Math.Clamp(volume, 0f, 1f);
        ApplyVolume(category);
    }

    public float GetMainVolume(CATEGORY category) => m_MainVolume[(int)category];

    public void ResetSubVolume()
    {
        for (var category = CATEGORY.BGM; category < CATEGORY.MAX; category++)
            SetSubVolume(category, 1f);
    }

    /// <summary>Ends the running fade too, whatever category it fades.</summary>
    public void ResetSubVolume(CATEGORY category)
    {
        // Stopped first, or the fade would overwrite the 1 on its next step.
        StopRoutine(fade);
        SetSubVolume(category, 1f);
    }

    /// <summary>One fade at a time: a further one replaces it.</summary>
    public void SetFadeCategoryVolume(CATEGORY category, float volume, float time)
    {
        StopRoutine(fade);
        fade = StartRoutine(FadeCategoryVolume(category, volume, time));
    }

    IEnumerator FadeCategoryVolume(CATEGORY category, float end, float time)
    {
        var start = m_SubVolume[(int)category];
        var perSecond = (end - start) / time;
        // A time of 0 skips the loop and sets the end value at once.
        for (var elapsed = 0f; elapsed < time; elapsed += Clock.Delta)
        {
            // Math.Clamp needs its lower bound first, so Min and Max order the two ends for a
            // downward fade as well. The bounds also catch a last step that goes too far.
            SetSubVolume(category, Math.Clamp(m_SubVolume[(int)category] + perSecond * Clock.Delta, Math.Min(start, end), Math.Max(start, end)));
            yield return null;
        }
        SetSubVolume(category, end);
    }

    void SetSubVolume(CATEGORY category, float volume)
    {
        m_SubVolume[(int)category] = volume;
        ApplyVolume(category);
    }

    void ApplyVolume(CATEGORY category) => SA.m_Adx2Manager.SetCategoryVolume(category, m_MainVolume[(int)category] * m_SubVolume[(int)category]);
}
