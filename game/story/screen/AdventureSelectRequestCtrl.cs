/*
 * Adds a heading with the kind and name of a request to the answers, and shows, hides and clears
 * it together with them. Init has to run before mfSelectSetup, which fills the text loaded there.
 */
namespace Tomoshibi;

/// <summary>Answers to somebody's request, below its name.</summary>
public sealed class AdventureSelectRequestCtrl : AdventureSelectCtrl
{
    [Wired] Node m_RequestNameObject = null!;
    [Wired] Text m_RequestTypeNameText = null!, m_RequestQuestNameText = null!;
    string m_TypeNameTextBase = "";

    public void Init() => m_TypeNameTextBase = text_mast_Proxy.Get_string("REQUEST_QUEST_SELECT");

    public void mfSelectSetup(string questTypeName, string questName, string[] selectValueArray, Action<int> selectAction)
    {
        // Has to come first: it calls mfSelectClean, which would blank the heading set below.
        mfSelectSetup(selectValueArray, selectAction, false);
        m_RequestTypeNameText.Value = m_TypeNameTextBase.Replace("{0}", questTypeName, StringComparison.Ordinal);
        m_RequestQuestNameText.Value = questName;
        m_RequestNameObject.Active = true;
    }

    /// <summary>
    /// Also runs when an answer is clicked, so the heading goes with the buttons.
    /// </summary>
    public override void mfSelectClean()
    {
        m_RequestTypeNameText.Value = m_RequestQuestNameText.Value = "";
        m_RequestNameObject.Active = false;
        base.mfSelectClean();
    }

    public override void mfSetVisible(bool visible)
    {
        m_RequestNameObject.Active = visible;
        base.mfSetVisible(visible);
    }
}
