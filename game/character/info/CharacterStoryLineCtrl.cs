/*
 * Shows one character story as a row that is either open, with its name, or locked, with the
 * conditions that open it. Make ties the row to a story, places its texts for the story's type and
 * goes on to UpdateLine, which can run again alone when the story opens or is read. UpdateLine
 * takes the name from the condition row that Make stored, so Make has to come first. A SUB story
 * also asks for a face, which arrives through a callback.
 */
using static Tomoshibi.CharaStoryListVO;

namespace Tomoshibi;

/// <summary>One story in the list: its name, or what opens it.</summary>
public sealed class CharacterStoryLineCtrl : Component
{
    static readonly Vector2 mainModeScenarioNumberObjectPosition = new(-176.2f, 25.1f), subModeScenarioNumberObjectPosition = new(-26f, 25.1f);
    static readonly Vector2 mainModeScenarioNamePosition = new(-248f, -68f),
        subModeScenarioNamePosition = new(-104.5f, -60f), characterFacePosition = new(-418f, -546f);

    [Wired] ButtonCtrl m_ButtonCtrl = null!;
    [Wired] Text m_CharaStoryIdText = null!;
    [Wired] Image m_NewIcon = null!, m_LockIcon = null!, m_ReadIcon = null!;
    [Wired] Node m_WindowBaseOpen = null!, m_WindowBaseClose = null!;
    /// <summary>Of whom else a side story tells.</summary>
    [Wired] Image m_CharacterFace = null!;
    [Wired] Text m_ScenarioNumText = null!, m_ScenarioName = null!, m_UnlockTitleText = null!, m_UnlockText = null!;
    [Wired] Node scenarioNumberObjects = null!, scenarioNameObject = null!;

    chara_story_condition_mast_VO m_chara_story_condition_mast_VO = null!;
    Action<CharacterStoryLineCtrl>? m_OnClickCallback;
    /// <summary>
    /// m_NewIconFlg keeps the unread state even while the icon is hidden: for a locked, unread
    /// story it is true, so IsRead answers false.
    /// </summary>
    bool m_IsLock, m_NewIconFlg;

    /// <summary>
    /// Turns true once the face of a SUB story has been placed. It stays false for the other types,
    /// and when no picture comes.
    /// </summary>
    public bool m_IsLoadComplete { get; private set; }

    public string GetScenarioID() => m_chara_story_condition_mast_VO.scenario_id;
    public bool IsLock() => m_IsLock;
    public bool IsRead() => !m_NewIconFlg;
    public void SetOnClickCallback(Action<CharacterStoryLineCtrl>? callback) => m_OnClickCallback = callback;

    public void Make(CharaStoryVO story, STORY_TYPE type)
    {
        m_chara_story_condition_mast_VO = story.m_chara_story_condition_mast_VO!;
        m_CharaStoryIdText.Value = "ID:" + story.scenario_id;
        // The callback is looked up at the tap, not here, so it may be set after Make, as the list
        // does.
        m_ButtonCtrl.SetOnPointerClickCallback(() => m_OnClickCallback?.Invoke(this));
        SetScenarioPosition(type);
        UpdateLine(story);
        m_CharacterFace.Node.Active = type == STORY_TYPE.SUB;
        if (type == STORY_TYPE.SUB)
            LoadFace(m_chara_story_condition_mast_VO.relation_chara_id);
        else
            m_ScenarioNumText.Value = m_chara_story_condition_mast_VO.scenario_title;
    }

    public void UpdateLine(CharaStoryVO story)
    {
        m_IsLock = !story.open;
        m_WindowBaseOpen.Active = story.open;
        m_WindowBaseClose.Active = m_LockIcon.Node.Active = m_IsLock;
        if (m_IsLock)
        {
            m_UnlockTitleText.Value = text_mast_Proxy.Get_string("CHARACTER_STORY_UNLOCK_TITLE_TEXT");
            m_UnlockText.Value = string.Join('\n', ConditionsOf(story));
        }
        else
            m_ScenarioName.Value = m_chara_story_condition_mast_VO.scenario_name;
        SetActiveNewMark(!story.read);
        // Has to follow SetActiveNewMark, which lights the icon for a locked story too. Only the
        // icon is put out here; m_NewIconFlg keeps its value.
        m_NewIcon.Node.Active &= !m_IsLock;
        m_ReadIcon.Node.Active = !m_IsLock && story.read;
    }

    public void SetActiveNewMark(bool active) => m_NewIcon.Node.Active = m_NewIconFlg = active;

    /// <summary>What is still asked for, one line each.</summary>
    public static IEnumerable<string> ConditionsOf(CharaStoryVO story)
    {
        var row = story.m_chara_story_condition_mast_VO!;
        if (row.scenario_type == CharaStoryVO.SCENARIO_TYPE_COSTUME)
            yield return text_mast_Proxy.Format("CHARACTER_STORY_OPEN_COSTUME", story.GetCostumeName());
        // A level of 0 asks for nothing and gives no line. A costume story with chara_level 20 and
        // chara_trust_level 0 yields two lines: the costume, then level 20.
        if (row.chara_level > 0)
            yield return text_mast_Proxy.Format("CHARACTER_STORY_OPEN_LEVEL", row.chara_level);
        if (row.chara_trust_level > 0)
            yield return text_mast_Proxy.Format("CHARACTER_STORY_OPEN_TRUST_LEVEL", row.chara_trust_level);
    }

    protected override void OnDestroy() => MemUtil.SafeReleaseSprite(m_CharacterFace);

    /// <summary>Stories of an awakening stay where the template has them.</summary>
    void SetScenarioPosition(STORY_TYPE type)
    {
        if (type is STORY_TYPE.MAIN or STORY_TYPE.COSTUME)
            (scenarioNumberObjects.AnchoredPosition, scenarioNameObject.AnchoredPosition) =
                (mainModeScenarioNumberObjectPosition, mainModeScenarioNamePosition);
        else if (type == STORY_TYPE.SUB)
            (scenarioNumberObjects.AnchoredPosition, scenarioNameObject.AnchoredPosition, m_CharacterFace.Node.AnchoredPosition) =
                (subModeScenarioNumberObjectPosition, subModeScenarioNamePosition, characterFacePosition);
    }

    void LoadFace(string charaId) => ResourceUtil.LoadCharaProfileImage(charaId, picture =>
    {
        // The row may have been destroyed before the picture arrives, and the picture itself may
        // be missing; both leave the face as it was.
        if (m_CharacterFace == null || picture is null)
            return;
        m_CharacterFace.Sprite = new(picture, pivot: new(0f, 0.5f));
        // The native size comes from the sprite, so the sprite has to be set before this.
        m_CharacterFace.SetNativeSize();
        ResourceUtil.SetCenterFacePosPoseImage(charaId, m_CharacterFace);
        m_IsLoadComplete = true;
    });
}
