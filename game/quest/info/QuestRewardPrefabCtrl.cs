/*
 * Shows one reward picture, with a loading sign in its place until the picture arrives. Either
 * Init switches to waiting and hands the load to the base class together with OnFinishLoaded,
 * which switches back. InitWithEmptyBackground shows only an empty frame instead. Wired parts that
 * are checked for null may be missing, and their step is then left out.
 */
namespace Tomoshibi;

/// <summary>A small picture of what a quest gives.</summary>
public sealed class QuestRewardPrefabCtrl : RewardPrefabCtrl
{
    [Wired(Optional = true)] Node? m_BackGroundImage, m_LoadingUI;
    [Wired(Optional = true)] float m_Item_ImageSize = 40f;
    [Wired(Optional = true)] Image? m_BackGround;
    [Wired(Optional = true)] Sprite? m_EmptyBackgroundSprite, m_DefaultBackgroundSprite;
    [Wired(Optional = true)] Color m_DisabledImageColor = new(0.5f, 0.5f, 0.5f), m_OriginalImageColor = Color.White;

    /// <summary>Hidden for nothing.</summary>
    public void Init(RewardBase? a_BaseReward)
    {
        Node.Active = a_BaseReward is not null;
        if (a_BaseReward is null)
            return;
        if (m_BackGround != null && m_DefaultBackgroundSprite is not null)
            m_BackGround.Sprite = m_DefaultBackgroundSprite;
        // Comes before the load, since a callback that ran at once would otherwise be followed by
        // the waiting state, and the sign would stay.
        Wait(true);
        Init(a_BaseReward, 0, OnFinishLoaded, m_Item_ImageSize);
    }

    public void Init(string a_ItemType, string a_ItemId, float Item_ImageSize)
    {
        // Kept so that GetItemImageSize and a later Init with a reward use this size too.
        m_Item_ImageSize = Item_ImageSize;
        Wait(true);
        Init(a_ItemType, a_ItemId, OnFinishLoaded, Item_ImageSize);
    }

    void Wait(bool isLoading)
    {
        if (m_LoadingUI != null)
            m_LoadingUI.Active = isLoading;
        m_ItemImage.Node.Active = !isLoading;
    }

    public void OnFinishLoaded(Sprite? sprite) => Wait(false);

    public void InitWithEmptyBackground()
    {
        if (m_EmptyBackgroundSprite is null || m_BackGround == null)
            return;
        ForgetPicture();
        m_BackGround.Sprite = m_EmptyBackgroundSprite;
        Node.Active = true;
        Wait(false);
        // Wait(false) has just switched the item image on, so it can only be hidden after that
        // call.
        m_ItemImage.Node.Active = false;
    }

    public void SetBackGroundSize(float iSize)
    {
        if (m_BackGroundImage != null)
            m_BackGroundImage.SetSize(iSize, iSize);
    }

    public float GetItemImageSize() => m_Item_ImageSize;

    public void SetDisabledColor(bool isDisabled)
    {
        m_ItemImage.Color = isDisabled ? m_DisabledImageColor : m_OriginalImageColor;
        if (m_BackGround != null)
            m_BackGround.Color = m_ItemImage.Color;
    }
}
