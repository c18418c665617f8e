/*
 * Turns drags into a speed that Update hands to the scroll callback and lets fade, and a press
 * without a drag into the id of a person. Init supplies both callbacks.
 */
namespace Tomoshibi;

/// <summary>Drawing over the cards lets them run on and slow down; a tap asks them who was meant.</summary>
public sealed class CharacterListInputCtrl : Component, IPointerDown, IPointerUp, IDrag
{
    const float Run = 480f, Slowing = 0.96f;

    Action<float>? scrolled;
    Action<string>? tapped;
    Vector2 last;
    float speed;
    bool isDragged;

    public void Init(Action<float> onScroll, Action<string> onTap)
    {
        (scrolled, tapped) = (onScroll, onTap);
        (last, speed) = (Vector2.Zero, 0f);
    }

    /// <summary>
    /// A touch stops the run and sets the point the first drag is measured from.
    /// </summary>
    public void OnPointerDown(PointerEvent pointer) => (last, speed) = (pointer.Travel, 0f);

    public void OnDrag(PointerEvent pointer)
    {
        isDragged = true;
        // Measured against the shorter side: 10 units on a node of 1200 by 800 give 10 / 800 * 480
        // = 6, and the updates after it pass 5.76, then 5.53.
        speed = (pointer.Travel.X - last.X) / MathF.Min(Node.Size.X, Node.Size.Y) * Run;
        last = pointer.Travel;
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (!isDragged && Ask(pointer) is { Length: > 0 } person)
            tapped?.Invoke(person);
        isDragged = false;
    }

    protected override void OnDisable() => (isDragged, speed) = (false, 0f);

    protected override void Update()
    {
        if (speed == 0f)
            return;
        scrolled?.Invoke(speed);
        speed *= Slowing;
    }

    string Ask(PointerEvent pointer)
    {
        var canvas = GetInParents<Canvas>()!;
        var answer = "";
        foreach (var card in canvas.Node.GetAll<CharacterListContentCtrl>())
            if (card.Node.ActiveInScene && canvas.ToLocal(card.Node, pointer.Position) is { } point && card.Node.Rect.Contains(point))
            {
                answer = card.OnClick(pointer);
                // The last card under the pointer decides, unless one with IsFront names somebody
                // before.
                if (card.IsFront && answer.Length > 0)
                    break;
            }
        return answer;
    }
}
