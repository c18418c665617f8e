namespace Tomoshibi;

/// <summary>A filled chart around one middle: the first axis points up, the others follow clockwise. New values show when the graphic is next built.</summary>
public sealed class RadarChart : Graphic
{
    [Wired(Optional = true)] int m_AngleNum = 6;
    [Wired] Color m_GraphColor, m_FrameColor;
    /// <summary>Width of the rim, as a part of the radius.</summary>
    [Wired] float m_ParamRateFrame;

    float[] m_ParamRate = [];
    float m_RadiusMax;

    /// <summary>One value from 0 to 1 for each axis; the array is kept, and its values are brought into those bounds.</summary>
    public void SetParamRate(float[] rates)
    {
        if (rates.Length != m_AngleNum)
            return;
        m_ParamRate = rates;
        for (var i = 0; i < rates.Length; i++)
            rates[i] = Math.Clamp(rates[i], 0f, 1f);
    }

    /// <summary>The value of that axis and of the next.</summary>
    public (float, float) GetParamRate(int idx) => (m_ParamRate[idx], m_ParamRate[(idx + 1) % m_ParamRate.Length]);

    protected override void Fill(QuadMesh mesh)
    {
        m_RadiusMax = Node.Size.Y * 0.5f;
        UpdateDisp(mesh);
    }

    void UpdateDisp(QuadMesh mesh)
    {
        for (var i = 0; i < m_ParamRate.Length; i++)
            Add(GetParamRate(i), m_FrameColor, i);
        for (var i = 0; i < m_ParamRate.Length; i++)
        {
            var (first, second) = GetParamRate(i);
            Add((Math.Max(first - m_ParamRateFrame, 0f), Math.Max(second - m_ParamRateFrame, 0f)), m_GraphColor, i);
        }

        void Add((float First, float Second) rates, Color color, int axis)
        {
            var corner = mesh.Vertices.Count;
            mesh.Vertices.Add(new(default, color, Vector2.Zero));
            mesh.Vertices.Add(new(OnAxis(axis, rates.First), color, Vector2.Zero));
            mesh.Vertices.Add(new(OnAxis(axis + 1, rates.Second), color, Vector2.Zero));
            mesh.AddTriangle(corner, corner + 1, corner + 2);
        }
    }

    Vector3 OnAxis(int axis, float rate)
    {
        var (sine, cosine) = MathF.SinCos(MathF.Tau * axis / m_AngleNum);
        return m_RadiusMax * rate * new Vector3(sine, cosine, 0f);
    }
}
