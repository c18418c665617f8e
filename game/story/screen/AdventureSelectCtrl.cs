/*
 * Builds a button for each answer and reports the number of the one chosen. mfSelectSetup replaces
 * the earlier buttons and keeps the action; a click comes back through OnPointerClickCallback,
 * which clears the choice and calls that action.
 */
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>Answers to choose from. Shuffled ones keep their numbers.</summary>
public class AdventureSelectCtrl : Component
{
    [Wired] Node m_objSelectBase = null!;
    [Wired] Node m_obj_SelectCaseNode = null!;
    Action<int>? m_selectAction;
    readonly List<AdventureSelectNode> m_SelectNodes = [];

    public void mfSelectSetup(string[] selectValueArray, Action<int> selectAction, bool randomize)
    {
        mfSelectClean();
        m_selectAction = selectAction;
        for (var i = 0; i < selectValueArray.Length; i++)
        {
            var button = Node.Copy(m_obj_SelectCaseNode, m_objSelectBase).Get<AdventureSelectNode>()!;
            button.Node.Active = true;
            // The number is bound before shuffling, so answer 2 reports 2 wherever it ends up.
            button.SetOnPointerClickCallback(OnPointerClickCallback, i);
            button.Init(i, selectValueArray[i]);
            m_SelectNodes.Add(button);
        }
        if (randomize)
        {
            // Shuffles a copy and moves only the nodes, which leaves m_SelectNodes in number
            // order.
            AdventureSelectNode[] order = [.. m_SelectNodes];
            order.Shuffle();
            foreach (var button in order)
                button.Node.MoveToFront();
        }
        m_objSelectBase.Active = Node.Active = true;
    }

    public virtual void mfSelectClean()
    {
        foreach (var button in m_SelectNodes)
            EngineObject.Destroy(button.Node);
        m_SelectNodes.Clear();
    }

    public virtual void mfSetVisible(bool visible) => m_objSelectBase.Active = visible;

    public virtual void OnPointerClickCallback(int iSelectNo)
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        // Cleans and hides before calling the action, because the action may set up the next
        // choice, which would otherwise be wiped.
        mfSelectClean();
        m_objSelectBase.Active = false;
        m_selectAction?.Invoke(iSelectNo);
    }
}
