namespace Tomoshibi.Engine;

/// <summary>Something that can be pressed. Not interactable, it shows so and takes no press.</summary>
public class Selectable : Component, IPointerDown, IPointerUp
{
    bool interactable = true;
    Graphic? target;

    public bool Interactable { get => interactable; set { interactable = value; ShowState(); } }

    /// <summary>The picture that shows the state.</summary>
    public Graphic? Target { get => target; set { target = value; ShowState(); } }

    /// <summary>Multiplied onto the picture's colour while a finger is on it, or while it takes no press.</summary>
    public Color PressedTint { get; set; } = Color.FromBytes(210, 210, 210);
    public Color DisabledTint { get; set; } = Color.FromBytes(128, 128, 128);

    public bool IsPressed { get; private set; }

    /// <summary>It answers to fingers and keys: itself, and every group around it.</summary>
    public bool IsUsable
    {
        get
        {
            if (!interactable || !IsActiveAndEnabled)
                return false;
            for (var node = Node; node is not null; node = node.Parent)
            {
                if (node.Get<CanvasGroup>() is not { Enabled: true } group)
                    continue;
                if (!group.Interactable)
                    return false;
                if (group.IgnoresParentGroups)
                    break;
            }
            return true;
        }
    }

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        IsPressed = IsUsable;
        ShowState();
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        IsPressed = false;
        ShowState();
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        ShowState();
    }

    protected internal override void OnDisable()
    {
        IsPressed = false;
        ShowState();
        base.OnDisable();
    }

    protected virtual void ShowState()
    {
        if (target is not null)
            target.Tint = !interactable ? DisabledTint : IsPressed ? PressedTint : Color.White;
    }
}
