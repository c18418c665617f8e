/*
 * Decides which owned accessories enter the list, which of them react to a touch, and which ones
 * the automatic choice picks. MakeAccessory asks IsListed and then EnableTouchAccessory, and the
 * answers depend on the list mode, the tab and the accessory that the materials are for. The
 * automatic choice works on the entries built that way.
 */
using static Tomoshibi.AccessoryAutoSelectDialog;
using static Tomoshibi.AccessoryEnvironmentVO;

namespace Tomoshibi;

/// <summary>What is listed, what can be touched, and what is chosen by itself.</summary>
public sealed partial class AccessoryListCtrl
{
    /// <summary>A base at its limit is marked as such.</summary>
    public bool EnableTouchAccessory(AccessoryVO accessory, AccessoryData entry)
    {
        // Where accessories are sold or used as material, only spare ones can be touched; in the
        // other modes only a base at its limit is barred.
        switch (ListMode)
        {
            case LIST_MODE_POWER_UP when accessory.level == accessory.max_level: entry.SetNoPowerUp(true); return false;
            case LIST_MODE_LIMIT_OVER when accessory.limit_over == accessory.max_limit_over: entry.SetNoLimitOver(true); return false;
            case LIST_MODE_SELL or LIST_MODE_MATERIAL_POWER_UP or LIST_MODE_MATERIAL_LIMIT_OVER: return accessory.IsSpare;
            default: return true;
        }
    }

    /// <summary>Rarity by rarity, the common ones first. For an accessory that grows, the one that brings it to its highest level is the last.</summary>
    public List<AccessoryData> GetSelectedListByFlag(AUTO_FLAG flag, int maxCount, AccessoryVO? target)
    {
        var picked = new List<AccessoryData>();
        foreach (var (bit, rarity) in ((AUTO_FLAG, RarityType)[])[(AUTO_FLAG.N, RarityType.N), (AUTO_FLAG.R, RarityType.R), (AUTO_FLAG.SR, RarityType.SR)])
        {
            if (!IsHasFlag(flag, bit))
                continue;
            foreach (var entry in GetSelectedListByRarity(rarity))
            {
                // Asked before a piece is added, so the piece that reaches the goal is kept and
                // the next is not. With maxCount 10, no target, and seven N and five R that pass,
                // the result is seven N and three R.
                if (picked.Count >= maxCount || (target is not null && IsLevelMax(target, picked)))
                    return picked;
                if (IsFilter(flag, entry))
                    picked.Add(entry);
            }
        }
        return picked;
    }

    public List<AccessoryData> GetSelectedListByRarity(RarityType rarity) => Entries.FindAll(entry => entry.AccessoryVo is { IsSpare: true } accessory
        && accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(accessory.accessory_id)?.rarity == (uint)rarity);

    /// <summary>
    /// A table with a single row gives true at once, so nothing is picked. Otherwise an empty
    /// choice gives false without a preview being made.
    /// </summary>
    public bool IsLevelMax(AccessoryVO target, List<AccessoryData> picked) =>
        target.exp_table.Count == 1 || (picked.Count > 0 && PowerUpPreview.Of(target, picked).Level >= target.max_level);

    bool IsListed(AccessoryVO accessory)
    {
        if (accessory == m_SelectAccessoryVO || accessory.m_accessory_mast_VO is not { } row)
            return false;
        // Without a chosen accessory this is null, the comparisons below fail and the material
        // modes list nothing.
        var wanted = m_SelectAccessoryVO?.m_accessory_mast_VO;
        var isForMode = ListMode switch
        {
            LIST_MODE_MATERIAL_POWER_UP => row.accessory_type == wanted?.accessory_type && row.accessory_sub_type != AccessoryVO.SUB_TYPE_RNK,
            LIST_MODE_MATERIAL_LIMIT_OVER => row.accessory_id == wanted?.accessory_id
                || (row.rarity == wanted?.rarity && row.accessory_sub_type == AccessoryVO.SUB_TYPE_RNK),
            LIST_MODE_POWER_UP or LIST_MODE_LIMIT_OVER => row.accessory_sub_type is not (AccessoryVO.SUB_TYPE_EXP or AccessoryVO.SUB_TYPE_RNK),
            _ => true,
        };
        return isForMode && CurrentTabMode() switch { TAB_MODE_SKILL => accessory.IsSkill(), TAB_MODE_EQUIPMENT => accessory.IsEquip(), _ => true };
    }
}
