namespace Tomoshibi;

/// <summary>One of the things that a draw may bring, in detail. Its product is "H:ID" or "A:ID".</summary>
public abstract class BaseGachaInfoContent : Component
{
    [Wired] Text m_LvMaxNoteText = null!;
    /// <summary>What a fight would feel of it.</summary>
    [Wired(Optional = true)] Node[] m_Values = [];

    public string ProductId { get; private set; } = "";
    public bool IsLoadCompleted { get; protected set; }

    protected string Id => ProductId.Split(':').ElementAtOrDefault(1) ?? "";

    public virtual void Init(string productId) => (ProductId, IsLoadCompleted) = (productId, false);
    public virtual void ResetParam() { }
    public virtual void AllSpriteRelease() { }
    public void SetLvMaxNote(string note) => m_LvMaxNoteText.Value = note;

    protected override void OnDestroy() => AllSpriteRelease();

    /// <summary>Powders and bases only make others stronger.</summary>
    protected void ShowValues(accessory_mast_VO row) => Array.ForEach(m_Values, values => values.Active = row.accessory_sub_type == AccessoryVO.SUB_TYPE_NOR);

    /// <summary>Shows an accessory in an icon of the pool, which this then keeps.</summary>
    protected void ShowIcon(ref cItemIconController? icon, Node parent)
    {
        const float ICON_SCALE = 0.8f;
        if (icon == null)
            icon = SA.m_ItemIconPoolCtrl.Request(parent);
        else
            icon.Node.SetParent(parent, keepWorldPlace: false);
        RewardLook.Show(icon, Id, OutGameConst.rewardtype_accessory, () => IsLoadCompleted = true);
        icon.Node.LocalScale = new(ICON_SCALE);
    }

    protected static void GiveBack(ref cItemIconController? icon)
    {
        if (icon != null && SA.m_ItemIconPoolCtrl != null)
        {
            icon.Node.LocalScale = Vector3.One;
            SA.m_ItemIconPoolCtrl.Return(icon);
        }
        icon = null;
    }
}
