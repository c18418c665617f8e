/*
 * Builds a row of icons by copying one template and fills them from the resonance rows of an
 * accessory. Create must run before SetResonanceBuff, which fills just the icons that exist. The
 * same icons are then refilled for one accessory after another until Release destroys them and
 * empties the list.
 */
namespace Tomoshibi;

/// <summary>What an accessory does for those whom it suits, as a row of icons, one for each place.</summary>
public sealed class ResonanceBuffIconListCtrl : Component
{
    public const int DEFAULT_ICON_MAX = 3;

    [Wired] Node m_BuffBase = null!;
    [Wired] Node m_BuffRoot = null!;
    readonly List<ResonanceBuffIconCtrl> m_IconList = [];

    public IReadOnlyList<ResonanceBuffIconCtrl> IconList => m_IconList;

    protected override void OnDestroy() => Release();

    public void Create(int count, Action<AccessoryVO?>? onClickCallback, Action<ResonanceBuffIconCtrl>? onCreateCallback = null) =>
        Create(count, 1f, onClickCallback, onCreateCallback);

    /// <summary>Adds what is missing; a smaller count takes nothing away.</summary>
    public void Create(int count, float scale, Action<AccessoryVO?>? onClickCallback, Action<ResonanceBuffIconCtrl>? onCreateCallback = null)
    {
        // With two icons and a count of 3 one is added; with three none is, and the scale and
        // callbacks passed then reach no icon.
        while (m_IconList.Count < count)
        {
            var icon = Node.Copy(m_BuffBase, m_BuffRoot).Get<ResonanceBuffIconCtrl>()!;
            icon.Node.Active = true;
            icon.Node.LocalScale = new(scale);
            icon.SetOnClickCallback(onClickCallback);
            // Runs before the icon joins the list, so the callback doesn't find it in IconList
            // yet.
            onCreateCallback?.Invoke(icon);
            m_IconList.Add(icon);
        }
    }

    /// <param name="equipCharaVo">Who would wear it; nobody in particular if null.</param>
    public void SetResonanceBuff(AccessoryVO accessory, CharaVO? equipCharaVo)
    {
        var rows = ResonanceBuffRows.Of(accessory, equipCharaVo);
        var isMatched = ResonanceBuffRows.IsMatched(accessory);
        for (var i = 0; i < m_IconList.Count; i++)
        {
            // Matched by slot, not by position: rows with slots 0 and 2 fill icons 0 and 2, and
            // icon 1 gets null.
            m_IconList[i].SetResonanceBuff(accessory, rows?.Find(row => row.slot == i));
            m_IconList[i].SetMatchedTarget(isMatched);
        }
    }

    public void SetActive(bool active) => Node.Active = active;
    /// <summary>
    /// An icon without an enabled buff isn't waited for, and an empty row counts as loaded.
    /// </summary>
    public bool IsLoadComplete() => m_IconList.TrueForAll(static icon => !icon.IsBuffEnable || icon.IsLoadComplete);

    public void Release()
    {
        foreach (var icon in m_IconList)
            if (icon != null)
            {
                icon.Release();
                Destroy(icon.Node);
            }
        // A second Release, such as the one from OnDestroy, then finds nothing to destroy, and a
        // later Create starts from zero.
        m_IconList.Clear();
    }
}
