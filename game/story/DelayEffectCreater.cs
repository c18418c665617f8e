using System.Collections;

namespace Tomoshibi;

/// <summary>Brings forth copies of an effect one after the other.</summary>
public sealed class DelayEffectCreater : Component
{
    [Wired(Optional = true)] Node? m_Object;
    /// <summary>Seconds before each copy.</summary>
    [Wired(Optional = true)] float m_DelayCnt = 1f;
    [Wired(Optional = true)] int m_ObjectCnt;
    /// <summary>Further copies stay where the template is.</summary>
    [Wired(Optional = true)] Vector2[] m_ObjectPositions = [];

    protected override void Start()
    {
        if (m_Object != null)
            StartRoutine(Create(m_Object));
    }

    IEnumerator Create(Node template)
    {
        for (var i = 0; i < m_ObjectCnt; i++)
        {
            yield return Wait.Seconds(m_DelayCnt);
            var copy = Node.Copy(template, Node);
            if (i < m_ObjectPositions.Length)
                copy.LocalPosition = new(m_ObjectPositions[i], 1f);
        }
    }
}
