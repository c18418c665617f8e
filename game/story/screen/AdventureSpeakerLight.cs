/*
 * Dims and turns the people of a scene by who speaks. Init takes the people, Turn stores the
 * speaking layer and turns the heads at once, and Update then moves each light towards its goal.
 * m_Light runs parallel to m_People, and their index is the layer that Turn takes.
 */
namespace Tomoshibi;

/// <summary>Who speaks stands in the light; who listens stands in the dusk, and looks there.</summary>
public sealed class AdventureSpeakerLight : Component
{
    /// <summary>
    /// Neither number is an index. Update tests for EVERYBODY and lights all; SOMEBODY_ELSE matches
    /// nobody, so all grow dim.
    /// </summary>
    public const int EVERYBODY = -1, SOMEBODY_ELSE = -2;

    const float CHANGE_TIME = 0.2f;
    const float HEAD_TURN = 2.5f;
    const string HEAD_VARIABLE = "face_lr";
    static readonly Color LISTENING = new(0.42f, 0.43f, 0.62f);

    EmoteCtrl[] m_People = [];
    float[] m_Light = [];
    int m_Speaker = EVERYBODY;

    public void Init(EmoteCtrl[] people)
    {
        m_People = people;
        m_Light = [.. people.Select(static _ => 1f)];
        m_Speaker = EVERYBODY;
    }

    /// <param name="layer">Of two, the other one turns there.</param>
    public void Turn(int layer)
    {
        m_Speaker = layer;
        var seen = m_People.Count(static person => person != null && person.IsLoadedFile());
        foreach (var person in m_People)
            if (person != null && person.IsLoadedFile())
                person.PlayerSetVariable(HEAD_VARIABLE, seen > 1 && layer != EVERYBODY ? TowardsTheOther(person) : 0f, CHANGE_TIME, 1f);
    }

    static float TowardsTheOther(EmoteCtrl person) => person.Node.Position.X < 0f ? HEAD_TURN : -HEAD_TURN;

    protected override void Update()
    {
        for (var i = 0; i < m_People.Length; i++)
        {
            if (m_People[i] == null)
                continue;
            var goal = m_Speaker == EVERYBODY || m_Speaker == i ? 1f : 0f;
            if (m_Light[i] == goal)
                continue;
            // A Clock.Delta of 0.05 moves the light by 0.25. The clamp makes it land exactly on 0
            // or 1, which the equality test above needs to come to rest.
            m_Light[i] = Math.Clamp(m_Light[i] + (goal > m_Light[i] ? 1f : -1f) * Clock.Delta / CHANGE_TIME, 0f, 1f);
            m_People[i].SetColor(Color.Lerp(LISTENING, Color.White, m_Light[i]));
        }
    }
}
