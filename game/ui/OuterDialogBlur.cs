namespace Tomoshibi;

/// <summary>Gives the picture behind a dialog the weights of its blur.</summary>
public sealed class OuterDialogBlur : Component
{
    [Wired] Image m_BGImage = null!;
    [Wired(Optional = true)] float _blur = 100f;
    readonly float[] _weights = new float[20];

    protected override void Awake() => UpdateWeights();
    protected override void Update() => m_BGImage.Material?.Set("_Weights", _weights);

    /// <summary>Half of a bell curve; all but the middle weight count twice, and the whole is 1.</summary>
    public void UpdateWeights()
    {
        var sum = 0f;
        for (var i = 0; i < _weights.Length; i++)
        {
            _weights[i] = MathF.Exp(-0.5f * (2f * i) * (2f * i) / (0.001f * _blur * _blur));
            sum += i == 0 ? _weights[i] : 2f * _weights[i];
        }
        for (var i = 0; i < _weights.Length; i++)
            _weights[i] /= sum;
    }
}
