/*
 * Maps a category id to one of four buttons and passes clicks, choice and marks on to it.
 * ChangeCategoryButton moves the light to the chosen button and tells each of the four whether it
 * is chosen. The loops rely on the category ids running without gaps from CHAPTER_CATEGORY_NORMAL
 * to CHAPTER_CATEGORY_TRAINING, with a button for each.
 */
namespace Tomoshibi;

/// <summary>The signpost: the story, events, quests for several, training.</summary>
public sealed class QuestCategoryButtonListCtrl : BaseUI
{
    [Wired] QuestButtonCtrl m_NormalCategoryButton = null!, m_EventCategoryButton = null!, m_CoopCategoryButton = null!, m_TrainingCategoryButton = null!;
    [Wired] Node m_ParentList = null!;
    /// <summary>The light behind the chosen way.</summary>
    [Wired] Node m_CurrentSelectedEffect = null!;
    /// <summary>How far it looks out behind the two large and the two small ones.</summary>
    [Wired(Optional = true)] Vector2 BIG_OFFSET_MAX = new(-14f, -18f), BIG_OFFSET_MIN = new(0f, 12f),
        SMALL_OFFSET_MAX = new(-10f, -15f), SMALL_OFFSET_MIN = new(0f, 10f);

    public void SetActive(bool active) => m_ParentList.Active = active;

    QuestButtonCtrl? ButtonOf(int categoryId) => categoryId switch
    {
        OutGameConst.CHAPTER_CATEGORY_NORMAL => m_NormalCategoryButton,
        OutGameConst.CHAPTER_CATEGORY_EVENT => m_EventCategoryButton,
        OutGameConst.CHAPTER_CATEGORY_COOP => m_CoopCategoryButton,
        OutGameConst.CHAPTER_CATEGORY_TRAINING => m_TrainingCategoryButton,
        _ => null,
    };

    /// <summary>
    /// Does nothing for an id without a button, since ButtonOf then gives null.
    /// </summary>
    public void SetCallbackCategoryButton(int categoryId, Action callback) => ButtonOf(categoryId).Alive()?.SetCallback(callback);

    /// <param name="canPressNormalCategoryButton">The story's way leads back to its parts.</param>
    public void ChangeCategoryButton(int categoryId, bool canPressNormalCategoryButton)
    {
        var isBig = categoryId is OutGameConst.CHAPTER_CATEGORY_NORMAL or OutGameConst.CHAPTER_CATEGORY_EVENT;
        var chosen = ButtonOf(categoryId);
        // For an id without a button the light stays under its last parent, and both offsets
        // become zero.
        if (chosen != null)
            m_CurrentSelectedEffect.SetParent(chosen.GetButton.Node, keepWorldPlace: false);
        // Done after the change of parent, because the order counts among the siblings under the
        // new one.
        m_CurrentSelectedEffect.MoveToBack();
        m_CurrentSelectedEffect.OffsetMax = chosen == null ? Vector2.Zero : isBig ? BIG_OFFSET_MAX : SMALL_OFFSET_MAX;
        m_CurrentSelectedEffect.OffsetMin = chosen == null ? Vector2.Zero : isBig ? BIG_OFFSET_MIN : SMALL_OFFSET_MIN;
        // Runs over the four buttons so that the one chosen before is released in the same pass;
        // only the story's button can stay tappable while chosen.
        for (var id = OutGameConst.CHAPTER_CATEGORY_NORMAL; id <= OutGameConst.CHAPTER_CATEGORY_TRAINING; id++)
            ButtonOf(id)!.Selected(id == categoryId, id == OutGameConst.CHAPTER_CATEGORY_NORMAL && canPressNormalCategoryButton);
    }

    public void SetClearMarkWithNormal(bool isAllClearedEasy, bool isAllClearedHard) =>
        m_NormalCategoryButton.SetClearedMarks(isAllClearedEasy, isAllClearedHard);

    /// <summary>Marks the categories with events that the player has not looked at.</summary>
    public void SetFlowerMark(List<int> toActiveIndex)
    {
        // Starts at the event category, and a category that is missing from the list loses its
        // mark.
        for (var id = OutGameConst.CHAPTER_CATEGORY_EVENT; id <= OutGameConst.CHAPTER_CATEGORY_TRAINING; id++)
            ButtonOf(id)!.SetFlowerMarkActive(toActiveIndex.Contains(id));
    }

    public void CheckActiveCoopCategoryButton(bool canPlayCoopQuest) => m_CoopCategoryButton.SwicthButtonActive(canPlayCoopQuest);
    public bool IsActiveEventCategoryButton() => m_EventCategoryButton.IsActive();
}
