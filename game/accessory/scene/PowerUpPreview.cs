namespace Tomoshibi;

/// <summary>What materials would make of an accessory, as the server counts. Needs its power-up check.</summary>
public readonly record struct PowerUpPreview(long Gain, long Total, int Level, bool IsLevelMax)
{
    public static PowerUpPreview Of(AccessoryVO accessory, List<AccessoryData> materials)
    {
        var check = accessory.m_AccessoryPowerUpCheckVO;
        var gain = materials.Sum(material => IsOfOneLight(accessory, material.AccessoryVo)
            ? (long)MathF.Ceiling(check.exp_element_bonus_rate * material.AccessoryVo.material_exp)
            : (long)material.AccessoryVo.material_exp);
        var total = accessory.exp + gain;
        var level = check.exp_table.FindIndex(start => total < start);
        var isMax = level < 0 || level >= accessory.max_level;
        return new(gain, total, isMax ? accessory.max_level : level, isMax);
    }

    /// <summary>Equipment gains more from equipment of its own light; skills don't.</summary>
    static bool IsOfOneLight(AccessoryVO accessory, AccessoryVO material) =>
        accessory.IsEquip() && accessory.element != Element.NON && material.element == accessory.element;
}
