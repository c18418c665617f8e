namespace Tomoshibi;

/// <summary>What one draw button stands for. The page, the button and the scene share it.</summary>
public sealed class GachaButtonStruct
{
    /// <summary>The first, second and third button of a box.</summary>
    public enum BoxSpinButtonType { ONE, TEN, HUNDRED }

    public GachaVO gachaVO = null!;
    public GachaButtonType buttonType;
    /// <summary>One spin, not one of many prizes.</summary>
    public bool isOneSpin;
    public bool isBoxGacha;
    public int boxRemainCount;
    public BoxSpinButtonType boxSpinType;
    public bool isDiscount;
    /// <summary>It draws at the fixed price.</summary>
    public bool isFixed;

    public GachaButtonStruct() { }

    public GachaButtonStruct(GachaVO gachaVO, GachaButtonType buttonType, bool isOneSpin, bool isFixed) =>
        (this.gachaVO, this.buttonType, this.isOneSpin, this.isFixed, isDiscount) = (gachaVO, buttonType, isOneSpin, isFixed, gachaVO.isDiscountGacha);

    public bool IsPaidGacha() => buttonType is GachaButtonType.GOLD_COIN_BUTTON or GachaButtonType.SILVER_COIN_BUTTON;
}
