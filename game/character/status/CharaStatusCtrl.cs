/*
 * Fills a panel with one person's values through the base class, and adds an icon for each skill
 * id. Init may run again for another person: it writes the values, destroys the old icons and only
 * then makes new ones. A null person just hides the container, and the panel counts as loaded
 * then.
 */
namespace Tomoshibi;

/// <summary>Somebody's values and skills on a panel of its own.</summary>
public sealed class CharaStatusCtrl : CharaValuesCtrl
{
    /// <summary>Room beside the name.</summary>
    const float NameMargin = 50f;

    [Wired] Node m_CharaStatuAccessoryPrefab = null!, m_SkillGrid = null!;
    [Wired(Optional = true)] Node? m_CharaBackImage;
    List<CharaStatusAccessoryCtrl> m_CharaStatusAccessoryCtrls = [];

    /// <summary>Nothing is left to wait for.</summary>
    public bool m_IsLoadedAllSkillIcons =>
        !m_Container.Active || (m_CharaStatusAccessoryCtrls.Count > 0 && m_CharaStatusAccessoryCtrls.TrueForAll(static icon => icon.IsLoadCompleted()));

    /// <param name="corner">Makes no difference.</param>
    public void Init(CharaVO? a_CharaVO, int corner)
    {
        m_Container.Active = a_CharaVO is not null;
        if (a_CharaVO is null)
            return;
        ShowValues(a_CharaVO);
        // Must follow ShowValues, which writes the name measured here. Four characters at Size 30
        // give 120, plus the margin 170; a longer name is held to the text node's own width before
        // the margin is added.
        if (m_CharaBackImage != null)
            m_CharaBackImage.SetSize(width: MathF.Min(m_CharaNameText.Value.Length * m_CharaNameText.Size, m_CharaNameText.Node.Size.X) + NameMargin);
        DestroySkillIcons();
        m_CharaStatusAccessoryCtrls = CreateSkillIcons(a_CharaVO);
    }

    public List<CharaStatusAccessoryCtrl> CreateSkillIcons(CharaVO a_CharaVO) =>
        [.. a_CharaVO.GetSkillIds().Select(id =>
        {
            var icon = PrefabHolder.InstantiatePrefabTo<CharaStatusAccessoryCtrl>(m_CharaStatuAccessoryPrefab, m_SkillGrid);
            icon.Make(id);
            return icon;
        })];

    protected override void OnDestroy() => AllDestroyGameObjectAndCtrl();

    public void AllDestroyGameObjectAndCtrl()
    {
        DestroySkillIcons();
        (m_CharaStatuAccessoryPrefab, m_SkillGrid) = (null!, null!);
    }

    void DestroySkillIcons()
    {
        foreach (var icon in m_CharaStatusAccessoryCtrls)
            Destroy(icon.Node);
        // Emptied as well, so that nobody asks a destroyed icon whether it has loaded.
        m_CharaStatusAccessoryCtrls.Clear();
    }
}
