namespace Tomoshibi;

/// <summary>
/// Goes on along the whole stage, however long it is: a few copies of a plate stand side by side around the camera, and whichever has left the picture comes
/// back ahead. Without a step the plate is so far away that nobody ever gets past it.
/// </summary>
[Order(10)]
public sealed class BattleMapRepeat : Component
{
    [Wired] Node m_Plate = null!;
    [Wired(Optional = true)] float m_Step;
    [Wired(Optional = true)] int m_Count = 1;
    /// <summary>Every second one is turned over, so that edges always meet.</summary>
    [Wired(Optional = true)] bool m_IsMirrored;

    Node[] plates = [];
    float begin;

    protected override void Awake()
    {
        begin = m_Plate.LocalPosition.X;
        plates = [m_Plate, .. Enumerable.Range(1, Math.Max(m_Count - 1, 0)).Select(_ => Node.Copy(m_Plate, Node))];
    }

    protected override void LastUpdate()
    {
        if (SQ_BattleCtrl.Instance == null || SQ_BattleCtrl.Instance.BattleCamera.Alive() is not { } camera)
            return;
        var middle = camera.Node.Position.X;
        var first = m_Step <= 0f ? 0 : (int)MathF.Round((middle - begin) / m_Step - (plates.Length - 1) / 2f);
        for (var number = first; number < first + plates.Length; number++)
        {
            var plate = plates[(number % plates.Length + plates.Length) % plates.Length];
            var x = m_Step <= 0f ? middle : begin + number * m_Step;
            if (plate.LocalPosition.X == x)
                continue;
            plate.LocalPosition = plate.LocalPosition with { X = x };
            if (m_IsMirrored)
                plate.LocalScale = plate.LocalScale with { X = MathF.Abs(plate.LocalScale.X) * (number % 2 == 0 ? 1f : -1f) };
        }
    }
}
