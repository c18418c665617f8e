/*
 * Follows each finger from press to lift and sends what it does to the components of the elements
 * it meets. Run passes the reported touches through Follow to Press, Move or Lift, then lifts
 * fingers that are gone, and at last handles hovering, wheel and Escape. TouchSearch finds the
 * front element, Handler climbs from it to the nearest one that takes the event, and Send calls
 * its components. The fingers, the selection and the last click outlive a run, until Clear drops
 * them.
 */
using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>Turns touches into events on interface elements: press, release, click, then drags.</summary>
public static class Pointers
{
    /// <summary>A finger that moves less, in canvas units, still taps.</summary>
    public const float DragThreshold = 10f;

    /// <summary>Nobody sees what has come up under the finger and decides for it so soon: such a tap is the second half of a double one.</summary>
    const float HastyTime = 0.3f, HastyDistance = 3f * DragThreshold;

    /// <summary>
    /// Holds only fingers whose press was accepted; later phases of others find no entry and are
    /// ignored.
    /// </summary>
    static readonly List<PointerEvent> fingers = [];
    static readonly List<Graphic> found = [];
    /// <summary>
    /// Carries hovering while no finger is down, and the wheel. Its Id is 0, like that of the touch
    /// that takes over its hovering in Press.
    /// </summary>
    static readonly PointerEvent mouse = new();
    static Component? selected;
    /// <summary>
    /// Set together with place and time when a click is sent, and read by IsHasty to swallow a
    /// quick tap on something else.
    /// </summary>
    static Node? lastClicked;
    static Vector2 lastClickPlace;
    static float lastClickTime;

    /// <summary>More than one finger counts.</summary>
    public static bool MultiTouch { get; set; }

    /// <summary>The element that keys and text go to.</summary>
    public static Component? Selected
    {
        get => selected != null ? selected : null;
        set
        {
            if (ReferenceEquals(selected, value))
                return;
            var before = selected;
            // Stored before anyone is told, so OnDeselect already sees the new selection. If that
            // handler selects something else, the check below keeps the outdated value from
            // hearing OnSelect.
            selected = value;
            if (before != null && before is ISelect left)
                Guard(before, nameof(ISelect.OnDeselect), left.OnDeselect);
            if (value != null && value is ISelect chosen && ReferenceEquals(selected, value))
                Guard(value, nameof(ISelect.OnSelect), chosen.OnSelect);
        }
    }

    /// <summary>Every element under a window point that takes touches, the front one first.</summary>
    public static List<Graphic> Under(Vector2 screen)
    {
        var under = new List<Graphic>();
        TouchSearch.Collect(screen, under, onlyFirst: false);
        return under;
    }

    /// <summary>
    /// Forgets everything without sending release, exit or deselect events; the field is set
    /// directly to bypass the property's calls.
    /// </summary>
    internal static void Clear()
    {
        fingers.Clear();
        mouse.Over = null;
        selected = null;
        lastClicked = null;
    }

    internal static void Run()
    {
        var touches = Input.Touches;
        for (var i = 0; i < touches.Count; i++)
            Follow(touches[i]);
        // Catches fingers that vanished without an end phase: they get release and end of drag,
        // but no click. It runs backwards because Lift removes the entry.
        for (var i = fingers.Count - 1; i >= 0; i--)
            if (!IsDown(fingers[i].Id))
                Lift(fingers[i], clicks: false);

        if (fingers.Count == 0 && mouse.Position != Input.MousePosition)
        {
            mouse.Position = Input.MousePosition;
            MoveOver(mouse, First(mouse.Position));
        }
        if (Input.Wheel != 0f)
            TurnWheel();
        if (Input.WasPressed(Key.Escape) && Selected is ICancel cancelled)
            Guard(Selected, nameof(ICancel.OnCancel), cancelled.OnCancel);
    }

    static void Follow(in Touch touch)
    {
        var finger = Find(touch.Id);
        if (touch.Phase == TouchPhase.Began)
        {
            // Without MultiTouch a second finger is refused for its whole life, even if the first
            // is lifted meanwhile.
            if (finger is null && (MultiTouch || fingers.Count == 0))
                Press(touch);
            return;
        }
        if (finger is null || touch.Phase == TouchPhase.Stationary)
            return;

        finger.Position = touch.Position;
        finger.Delta = touch.Delta;
        // Moves before lifting, so that a last jump in the ending touch can still begin a drag and
        // cancel the click.
        if (touch.Delta != Vector2.Zero)
            Move(finger);
        if (touch.Phase is TouchPhase.Ended or TouchPhase.Canceled)
            Lift(finger, clicks: touch.Phase == TouchPhase.Ended);
    }

    static void Press(in Touch touch)
    {
        var finger = new PointerEvent { Id = touch.Id, Position = touch.Position, PressPosition = touch.Position };
        // Touch 0 inherits what the mouse hovered over, so MoveOver below sends only the
        // difference and no second enter.
        if (touch.Id == 0)
            (finger.Over, mouse.Over, mouse.Position) = (mouse.Over, null, touch.Position);
        fingers.Add(finger);

        var hit = First(finger.Position);
        MoveOver(finger, hit);
        // A hasty finger stays in the list and still enters and leaves elements, but with nothing
        // to press, drag or click. The selection stays as well.
        if (IsHasty(finger.Position, Handler<IPointerClick>(hit)) && hit?.GetInParents<Canvas>()?.Root is not { TakesFastTaps: true })
            return;
        // A press where nothing takes selection clears the old one, before OnPointerDown is sent.
        Selected = Handler<ISelect>(hit) is { } chosen ? FirstOf<ISelect>(chosen) : null;
        finger.Clicked = Handler<IPointerClick>(hit);
        // The fallback makes an element that only takes clicks count as pressed, so Move can tell
        // that its drag belongs to another object.
        finger.Pressed = Handler<IPointerDown>(hit) ?? finger.Clicked;
        finger.Dragged = Handler<IDrag>(hit);
        Send<IPointerDown>(finger.Pressed, finger, nameof(IPointerDown.OnPointerDown), static (target, pointer) => target.OnPointerDown(pointer));
        Send<IBeforeDrag>(finger.Dragged, finger, nameof(IBeforeDrag.OnBeforeDrag), static (target, pointer) => target.OnBeforeDrag(pointer));
    }

    /// <summary>The same finger has just clicked something else here, which is gone or covered now.</summary>
    static bool IsHasty(Vector2 place, Node? next) =>
        lastClicked is not null && !ReferenceEquals(lastClicked, next)
        && Clock.UnscaledTime - lastClickTime < HastyTime && IsNear(place, lastClickPlace, HastyDistance);

    /// <summary>
    /// The distance is in canvas units: with a canvas height of 1000 and a window height of 500, 10
    /// units are 5 pixels. Exactly at the limit is still near.
    /// </summary>
    static bool IsNear(Vector2 place, Vector2 other, float distance) => Vector2.Distance(place, other) <= distance * Window.Size.Y / Window.CanvasHeight;

    static void Move(PointerEvent finger)
    {
        MoveOver(finger, First(finger.Position));
        if (finger.Dragged is null)
            return;
        if (!finger.IsDragging)
        {
            if (IsNear(finger.Position, finger.PressPosition, DragThreshold))
                return;
            finger.IsDragging = true;
            // A button in a dragged list is released and loses its click here. An object that
            // takes both press and drag keeps its click.
            if (!ReferenceEquals(finger.Pressed, finger.Dragged))
            {
                Release(finger);
                finger.Clicked = null;
            }
            Send<IBeginDrag>(finger.Dragged, finger, nameof(IBeginDrag.OnBeginDrag), static (target, pointer) => target.OnBeginDrag(pointer));
        }
        // The first step of a drag sends begin and drag in the same call.
        Send<IDrag>(finger.Dragged, finger, nameof(IDrag.OnDrag), static (target, pointer) => target.OnDrag(pointer));
    }

    static void Lift(PointerEvent finger, bool clicks)
    {
        fingers.Remove(finger);
        // Decided before OnPointerUp is sent, since that handler may hide or move the element. The
        // finger must end over the same click handler, though not over the same child of it.
        var clicked = clicks && !finger.Used && finger.Clicked is not null && ReferenceEquals(finger.Clicked, Handler<IPointerClick>(First(finger.Position)));
        Release(finger);
        // Used is asked again because OnPointerUp may have set it.
        if (clicked && !finger.Used)
        {
            (lastClicked, lastClickPlace, lastClickTime) = (finger.Clicked, finger.Position, Clock.UnscaledTime);
            Send<IPointerClick>(finger.Clicked, finger, nameof(IPointerClick.OnPointerClick), static (target, pointer) => target.OnPointerClick(pointer));
        }
        if (finger.IsDragging)
            Send<IEndDrag>(finger.Dragged, finger, nameof(IEndDrag.OnEndDrag), static (target, pointer) => target.OnEndDrag(pointer));
        finger.IsDragging = false;
        MoveOver(finger, null);
    }

    static void Release(PointerEvent finger)
    {
        var pressed = finger.Pressed;
        // Cleared before sending, so when Move has already released the finger, Lift sends no
        // second OnPointerUp.
        finger.Pressed = null;
        Send<IPointerUp>(pressed, finger, nameof(IPointerUp.OnPointerUp), static (target, pointer) => target.OnPointerUp(pointer));
    }

    static void TurnWheel()
    {
        mouse.Scroll = Input.Wheel;
        Send<IScroll>(Handler<IScroll>(First(Input.MousePosition)), mouse, nameof(IScroll.OnScroll), static (target, pointer) => target.OnScroll(pointer));
        // Scroll is set only while the event is sent, so later events of the mouse do not carry
        // it.
        mouse.Scroll = 0f;
    }

    /// <summary>Leaves the old object and what is above it, up to what the new one has in common with it, and enters the rest.</summary>
    static void MoveOver(PointerEvent pointer, Node? next)
    {
        var before = pointer.Over;
        if (ReferenceEquals(before, next))
            return;
        pointer.Over = next;
        // From one button to another in the same panel, the first is left and the second entered,
        // while the panel hears nothing. With no next element the whole chain is left.
        for (var node = before; node is not null && !IsAtOrAbove(node, next); node = node.Parent)
            Send<IPointerExit>(node, pointer, nameof(IPointerExit.OnPointerExit), static (target, pointer) => target.OnPointerExit(pointer));
        for (var node = next; node is not null && !IsAtOrAbove(node, before); node = node.Parent)
            Send<IPointerEnter>(node, pointer, nameof(IPointerEnter.OnPointerEnter), static (target, pointer) => target.OnPointerEnter(pointer));
    }

    static bool IsAtOrAbove(Node node, Node? other)
    {
        for (; other is not null; other = other.Parent)
            if (ReferenceEquals(node, other))
                return true;
        return false;
    }

    static Node? First(Vector2 screen)
    {
        TouchSearch.Collect(screen, found, onlyFirst: true);
        return found.Count > 0 ? found[0].Node : null;
    }

    /// <summary>The object itself or the nearest one above it that takes events of a kind.</summary>
    static Node? Handler<T>(Node? node) where T : class
    {
        for (; node is not null; node = node.Parent)
            if (FirstOf<T>(node) is not null)
                return node;
        return null;
    }

    /// <summary>
    /// Skips inactive and disabled components, so Handler climbs past an object whose only taker is
    /// disabled.
    /// </summary>
    static Component? FirstOf<T>(Node node) where T : class
    {
        var components = node.ComponentList;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is T && components[i].IsActiveAndEnabled)
                return components[i];
        return null;
    }

    /// <summary>Tells every component of the object that takes such events; hidden and destroyed ones are past hearing.</summary>
    static void Send<T>(Node? node, PointerEvent pointer, string name, Action<T, PointerEvent> call) where T : class
    {
        if (node is null)
            return;
        var components = node.ComponentList;
        // The count is read anew each turn, as a handler may add or remove components.
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not T target || !components[i].IsActiveAndEnabled)
                continue;
            var component = components[i];
            // A handler that throws is reported under its own component, and the remaining ones
            // are still called.
            try
            {
                call(target, pointer);
            }
            catch (Exception exception)
            {
                Frame.Fail(component, name, exception);
            }
        }
    }

    static void Guard(Component component, string name, Action call) => Frame.Guard(component, name, call);

    static PointerEvent? Find(int id)
    {
        for (var i = 0; i < fingers.Count; i++)
            if (fingers[i].Id == id)
                return fingers[i];
        return null;
    }

    /// <summary>
    /// A touch in its ending phase counts as up, just like an id that is no longer reported.
    /// </summary>
    static bool IsDown(int id)
    {
        var touches = Input.Touches;
        for (var i = 0; i < touches.Count; i++)
            if (touches[i].Id == id && touches[i].Phase is not (TouchPhase.Ended or TouchPhase.Canceled))
                return true;
        return false;
    }
}
