/*
 * Spreads the costs of an offer over a fixed row of cells. Both public methods hand Show a list
 * and a way to write the number, and Show does the rest for each cell.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>What an offer costs, in a row. More than fit one line take turns.</summary>
public sealed class ExchangeMaterialListCtrl : Component
{
    const int ONE_LINE_MAX_MATERIAL_COUNT = 3;

    [Wired] List<ExchangeMateriaCtrl> m_ExchangeMaterialCtrl = [];
    [Wired] SyncSwitchTweenAlpha m_SyencSwitchTweenAlpha = null!;

    /// <summary>The bare numbers.</summary>
    public void SetExchangeMaterials(ExchangerVO vo) =>
        Show(ExchangerMaterialItemData.ListOf(vo.consume_item_info), static (cell, _, count) => cell.SetMaterialCount(count));

    /// <summary>Numbers that the player doesn't have stand out.</summary>
    public void SetExchangeMaterials(List<ExchangerMaterialItemData> materials) =>
        Show(materials, static (cell, material, count) => cell.SetMaterialCountAndColor(count, !material.IsFullMaterial()));

    void Show(List<ExchangerMaterialItemData> materials, Action<ExchangeMateriaCtrl, ExchangerMaterialItemData, string> write)
    {
        // Walks the cells, not the materials: spare cells are hidden, and materials beyond the
        // last cell are not shown.
        foreach (var (index, cell) in m_ExchangeMaterialCtrl.Index())
        {
            cell.Node.Active = index < materials.Count;
            if (!cell.Node.Active)
                continue;
            write(cell, materials[index], materials[index].m_NecessaryNum.ToString(CultureInfo.InvariantCulture));
            // Needs entries that carry their ItemInfoData, as ListOf builds them; the constructor
            // that takes an id leaves it null.
            cell.SetIcon(materials[index].ItemInfoData!);
        }
        m_SyencSwitchTweenAlpha.Reset(false);
        // Three materials stand still; a fourth starts the fading.
        m_SyencSwitchTweenAlpha.IsFade = materials.Count > ONE_LINE_MAX_MATERIAL_COUNT;
    }
}
