/*
 * Shows a series of pictures, each with a title, a line about its character and pages of words.
 * Awake reads the pictures and their pages, Start wires the buttons and shows the first picture,
 * and Activate opens the animators. SetupPicture is the way to another picture and SetupPage the
 * way to another page; both rely on m_iCurrent, which has to name an existing picture before Pages
 * is read.
 */
using System.Collections;
using System.Globalization;

namespace Tomoshibi;

/// <summary>The picture book for the time of a download. Nothing turns by itself: buttons change the picture, a tap on the words turns their page.</summary>
public sealed class PictureBookCtrl : Component
{
    [Wired] WebImage m_Image = null!;
    [Wired] ButtonCtrl m_ButtonPrev = null!;
    [Wired] ButtonCtrl m_ButtonNext = null!;
    [Wired] ClickAllCtrl m_MessageWindow = null!;
    [Wired] Text m_Page = null!;
    [Wired] Text m_Text = null!;
    [Wired] Text m_Title = null!;
    [Wired] Text m_SubTitle = null!;
    [Wired] GoNextCtrl m_NextCursor = null!;
    [Wired] Animator m_TextAnimator = null!;

    readonly Dictionary<string, List<load_scenario_mast_VO>> m_scenarioDictionary = [];
    List<load_main_mast_VO> m_loadList = [];
    /// <summary>The page that each picture was left at.</summary>
    int[] m_iCursorArray = [];
    int m_iCurrent, m_iNum;
    Animator m_Animator = null!;

    List<load_scenario_mast_VO> Pages => m_scenarioDictionary[m_loadList[m_iCurrent].id];

    protected override void Awake()
    {
        m_Animator = Get<Animator>()!;
        m_loadList = internal_load_main_Proxy.Get_load_main_mast_VOs()?.elements ?? [];
        m_iNum = m_loadList.Count;
        m_iCursorArray = new int[m_iNum];
        foreach (var picture in m_loadList)
            m_scenarioDictionary[picture.id] = internal_load_scenario_Proxy.GetById(picture.id);
    }

    protected override void Start()
    {
        m_ButtonPrev.SetButtonScaleToLeft();
        m_ButtonPrev.SetOnPointerClickCallback(OnPrevious);
        m_ButtonNext.SetOnPointerClickCallback(OnNext);
        m_MessageWindow.SetOnPointerClickCallback(OnNextPage);
        SetupPicture(0);
    }

    /// <summary>Opens the book, if it is not open yet, and lets its pictures come.</summary>
    public void Activate()
    {
        m_NextCursor.mfOpenRq();
        foreach (var animator in (Animator[])[m_Animator, m_TextAnimator])
            if (animator.RestsIn("CloseLoop"))
                animator.SetTrigger("Open");
        m_Image.Activate();
    }

    void SetupPicture(int number)
    {
        // With three pictures, number 0 hides the left button and number 2 the right one. An empty
        // list hides both and leaves at the check below, before anything is indexed.
        m_ButtonPrev.Node.Active = number > 0;
        m_ButtonNext.Node.Active = number + 1 < m_iNum;
        if (number >= m_iNum)
            return;
        m_iCurrent = number;
        var picture = m_loadList[number];
        // The page comes from the cursor array, so a picture opens again where the reader left it.
        StartRoutine(ChangeText(MessageDialog.Text("DATA_DOWNLOAD_PICTURE_TITLE", picture.title), picture.character, m_iCursorArray[number]));
        m_Image.LoadImage(SVO.m_GlimmetAssetBaseUrl + picture.img);
    }

    /// <summary>The words change while they can't be seen.</summary>
    IEnumerator ChangeText(string title, string subTitle, int page)
    {
        m_TextAnimator.SetTrigger("Close");
        while (m_TextAnimator.State.Name != "CloseLoop")
            yield return null;
        // If the words were closed already, no transition has used up the trigger. Left set, it
        // would close them again right after Open.
        m_TextAnimator.ResetTrigger("Close");
        m_Title.Value = title;
        m_SubTitle.Value = subTitle.ToCorrectLine();
        SetupPage(page);
        m_TextAnimator.SetTrigger("Open");
    }

    void SetupPage(int page)
    {
        if (Pages.Count == 0)
            return;
        // Wraps after the last page: with three pages, page 3 becomes 0 and the label reads (1/3).
        page %= Pages.Count;
        m_iCursorArray[m_iCurrent] = page;
        m_Page.Value = string.Create(CultureInfo.InvariantCulture, $"({page + 1}/{Pages.Count})");
        m_Text.Value = Pages[page].text.ToCorrectLine();
    }

    /// <summary>
    /// In C# the remainder of a negative number is negative, so the count is added first: with five
    /// pictures, picture 0 gives 4 and not -1.
    /// </summary>
    void OnPrevious() => Turn(m_iCurrent - 1 + m_iNum);
    void OnNext() => Turn(m_iCurrent + 1);

    void Turn(int number)
    {
        // While the image is loading or closing, the button press is dropped without a sound, not
        // kept for later.
        if (!m_Image.IsReady() || m_Image.IsClosing())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_PAGE_CHANGE);
        SetupPicture(number % m_iNum);
    }

    void OnNextPage()
    {
        // Without pictures the cursor array has no element to read.
        if (m_iNum > 0)
            SetupPage(m_iCursorArray[m_iCurrent] + 1);
    }
}
