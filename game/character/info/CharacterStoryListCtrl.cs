/*
 * Builds a row for each story of the viewed person and spreads the rows over two pages, of which
 * one hangs under the visible parent and the other under a hidden one. Make creates all rows and
 * shows the own stories; ChangeDispMode then swaps the pages by moving rows between the parents,
 * and Refresh brings the existing rows up to date without creating any. Taps on a row are passed
 * on to one callback for the whole list. Update runs a small sequence of states that scrolls to
 * the first unread story on request.
 */
using static Tomoshibi.CharaStoryListVO;

namespace Tomoshibi;

/// <summary>The stories of the viewed person: the own ones on one page, those that are shared with others on a second.</summary>
public sealed class CharacterStoryListCtrl : Component
{
    enum Focus { MODE_ANIM_WAIT, MODE_ANIM_INIT, MODE_ANIM_MOVE, MODE_ANIM_END }

    const float ANIMATION_TIME = 0.5f;

    readonly List<CharacterStoryLineCtrl> m_CharacterStoryLineCtrlMain = [], m_CharacterStoryLineCtrlSub = [];

    [Wired] Node m_CharacterStoryLineParent = null!;
    [Wired] ScrollView m_ScrollRect = null!;
    [Wired] TweenValue m_ScrollTweenValue = null!;
    [Wired] Node m_CharacterStoryLineObject = null!;
    [Wired] Node m_StoryOpenGroup = null!;
    [Wired] Text m_StoryOpenText = null!;
    /// <summary>To the own stories, and to the shared ones.</summary>
    [Wired] ButtonCtrl m_StoryButton = null!, m_SecretButton = null!;
    /// <summary>How many wait on the other page.</summary>
    [Wired] Image m_Notify = null!;
    [Wired] Text m_NotifyText = null!;
    /// <summary>Holds the lines of the page that isn't shown.</summary>
    [Wired] Node m_ContentNoDisp = null!;
    [Wired] Node m_StatusObject = null!;

    Action<CharacterStoryLineCtrl>? m_OnCharacterStoryLineClickCallback;
    Focus m_PlayAnimMode;
    STORY_TYPE m_DispMode = STORY_TYPE.MAIN;

    public Node statusObject => m_StatusObject;
    /// <summary>
    /// Read anew at each use, so it follows a change of SVO.on_view_chara at once, while the rows
    /// stay those of the earlier person until Make runs again.
    /// </summary>
    static CharaStoryListVO Stories => SVO.on_view_chara.chara_story;

    public void Make()
    {
        ClearCharacterStoryLineCtrl();
        // UpdateLines pairs rows with stories by position, so the own stories have to be made in
        // the order main, costume, awake. SUB fills a list of its own, and its place among these
        // calls is free.
        MakeLines(Stories.main, STORY_TYPE.MAIN);
        MakeLines(Stories.sub, STORY_TYPE.SUB);
        MakeLines(Stories.costume, STORY_TYPE.COSTUME);
        MakeLines(Stories.awake, STORY_TYPE.AWAKE);
        ChangeDispMode(STORY_TYPE.MAIN);
    }

    public void ChangeDispMode(STORY_TYPE nextMode)
    {
        var isSub = nextMode == STORY_TYPE.SUB;
        m_StoryButton.Node.Active = isSub;
        // IsSubStory counts the rows already built, so the rows have to exist before a page is
        // chosen.
        m_SecretButton.Node.Active = !isSub && IsSubStory();
        Show(m_CharacterStoryLineCtrlMain, !isSub);
        Show(m_CharacterStoryLineCtrlSub, isSub);
        // Has to be set before the two updates below, which read it to choose what they show.
        m_DispMode = nextMode;
        UpdateInfomation();
        UpdateNotifyNum();
    }

    void UpdateInfomation()
    {
        m_StoryOpenGroup.Active = m_DispMode != STORY_TYPE.SUB;
        m_StoryOpenText.Value = $"{Stories.GetOpenedStoryCntByDisplayMode(STORY_TYPE.MAIN)}/{Stories.main.Count + Stories.costume.Count + Stories.awake.Count}";
    }

    void UpdateLines(STORY_TYPE type)
    {
        var (lines, stories) = type == STORY_TYPE.SUB
            ? (m_CharacterStoryLineCtrlSub, Stories.sub)
            : (m_CharacterStoryLineCtrlMain, [.. Stories.main, .. Stories.costume, .. Stories.awake]);
        // Stories without a condition row got no line in MakeLines, so they are left out here too;
        // otherwise Zip would give later rows the wrong story.
        foreach (var (line, story) in lines.Zip(stories.Where(static story => story.m_chara_story_condition_mast_VO is not null)))
            line.UpdateLine(story);
    }

    public bool IsSubShown => m_DispMode == STORY_TYPE.SUB;
    public bool IsSubStory() => m_CharacterStoryLineCtrlSub.Count > 0;
    public void SetOnCharacterStoryLineClickCallback(Action<CharacterStoryLineCtrl>? callback) => m_OnCharacterStoryLineClickCallback = callback;

    public void SetButtonCallback(Action main, Action sub)
    {
        m_StoryButton.SetOnPointerClickCallback(main);
        m_SecretButton.SetOnPointerClickCallback(sub);
    }

    /// <summary>Something has opened, or was read.</summary>
    public void Refresh()
    {
        UpdateLines(STORY_TYPE.MAIN);
        UpdateLines(STORY_TYPE.SUB);
        UpdateInfomation();
        UpdateNotifyNum();
    }

    public void PlayNewContentFocusAnimationRq()
    {
        // A request during a running scroll is dropped. Otherwise the work starts with the next
        // Update.
        if (!IsPlayingAnimation())
            m_PlayAnimMode = Focus.MODE_ANIM_INIT;
    }

    public bool IsPlayingAnimation() => m_PlayAnimMode != Focus.MODE_ANIM_WAIT;

    protected override void Update()
    {
        switch (m_PlayAnimMode)
        {
            case Focus.MODE_ANIM_INIT: MoveToNewStory(); break;
            // The guarded case has to stand before the plain one, which is reached when the tween
            // has stopped and ends the scroll.
            case Focus.MODE_ANIM_MOVE when m_ScrollTweenValue.m_IsMoving:
                m_ScrollRect.NormalizedPosition = m_ScrollRect.NormalizedPosition with { Y = Math.Max(0f, m_ScrollTweenValue.m_Value) };
                break;
            case Focus.MODE_ANIM_MOVE: m_PlayAnimMode = Focus.MODE_ANIM_END; break;
            case Focus.MODE_ANIM_END: m_PlayAnimMode = Focus.MODE_ANIM_WAIT; break;
        }
    }

    void ClearCharacterStoryLineCtrl()
    {
        foreach (var line in m_CharacterStoryLineCtrlMain.Concat(m_CharacterStoryLineCtrlSub))
            Destroy(line.Node);
        // Make appends to these lists, so rows left in them would shift the pairing in
        // UpdateLines.
        m_CharacterStoryLineCtrlMain.Clear();
        m_CharacterStoryLineCtrlSub.Clear();
    }

    void MakeLines(List<CharaStoryVO> stories, STORY_TYPE type)
    {
        foreach (var story in stories)
        {
            if (story.m_chara_story_condition_mast_VO is null)
                continue;
            var line = Node.Copy(m_CharacterStoryLineObject, type == STORY_TYPE.SUB ? m_ContentNoDisp : m_CharacterStoryLineParent, keepPlace: false)
                .Get<CharacterStoryLineCtrl>()!;
            line.Node.Active = true;
            line.Make(story, type);
            line.SetOnClickCallback(tapped => m_OnCharacterStoryLineClickCallback?.Invoke(tapped));
            (type == STORY_TYPE.SUB ? m_CharacterStoryLineCtrlSub : m_CharacterStoryLineCtrlMain).Add(line);
        }
    }

    void Show(List<CharacterStoryLineCtrl> lines, bool isShown)
    {
        foreach (var line in lines)
            line.Node.SetParent(isShown ? m_CharacterStoryLineParent : m_ContentNoDisp, keepWorldPlace: false);
    }

    void UpdateNotifyNum()
    {
        // Counts for the page that is not shown: on the SUB page the own stories, otherwise the
        // shared ones.
        var waiting = Stories.GetUnreadStoryCntByDisplayMode(m_DispMode == STORY_TYPE.SUB ? STORY_TYPE.MAIN : STORY_TYPE.SUB);
        m_Notify.Node.Active = waiting > 0;
        m_NotifyText.Value = waiting.ToString(System.Globalization.CultureInfo.InvariantCulture);
    }

    void MoveToNewStory()
    {
        // Both checks are needed, since a locked story can be unread as well. Shared stories are
        // not searched.
        var target = m_CharacterStoryLineCtrlMain.FindIndex(static line => !line.IsLock() && !line.IsRead());
        m_PlayAnimMode = target < 0 ? Focus.MODE_ANIM_END : Focus.MODE_ANIM_MOVE;
        // Position 1 is the top of the scroll view. The third of 8 rows has index 2 and gives 1 -
        // 2 / 8 = 0.75; the cast keeps the division from being cut to 0. A found row means that
        // the count is above zero.
        if (target >= 0)
            m_ScrollTweenValue.Run(m_ScrollRect.NormalizedPosition.Y,
                1f - target / (float)m_CharacterStoryLineCtrlMain.Count, ANIMATION_TIME, 0f, TweenEaseType.easeOutCirc, null);
    }
}
