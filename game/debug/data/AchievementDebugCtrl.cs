/*
 * Shows the id, the required value and the description of one achievement. The panel registers
 * itself in SA, where callers find it, and stays hidden until toggled.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>A mission, by its row.</summary>
public sealed class AchievementDebugCtrl : Component
{
    [Wired] Text m_AchievementidText = null!, m_AchievementDescText = null!, m_AchievementRequirementText = null!;

    public bool IsAchievementDebugMode => Node.Active;

    protected override void Awake()
    {
        SA.m_AchievementDebugCtrl = this;
        Node.Active = false;
    }

    public void OnOffToggle() => Node.Active = !Node.Active;

    public void SetAchievementInfo(string id, int value)
    {
        m_AchievementidText.Value = id;
        m_AchievementRequirementText.Value = value.ToString(CultureInfo.InvariantCulture);
        // An id without a row, or a row without desc, leaves the description empty.
        m_AchievementDescText.Value = achievement_mast_proxy.GetById(id)?.desc ?? "";
    }
}
