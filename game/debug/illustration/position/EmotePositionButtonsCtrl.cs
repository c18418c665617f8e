namespace Tomoshibi;

/// <summary>Moves something by buttons and by the arrow keys, one step a frame while a key is held.</summary>
public abstract class EmotePositionButtonsCtrl : Component
{
    float m_DeplacementValue = 1f;

    public float GetDeplacementValue() => m_DeplacementValue;
    public void SetDeplacementValue(float value) => m_DeplacementValue = value;

    public void EmoteMoveLeft() => Move(new(-m_DeplacementValue, 0f));
    public void EmoteMoveRight() => Move(new(m_DeplacementValue, 0f));
    public void EmoteMoveUp() => Move(new(0f, m_DeplacementValue));
    public void EmoteMoveDown() => Move(new(0f, -m_DeplacementValue));

    /// <summary>To the right and up.</summary>
    protected abstract void Move(Vector2 way);

    protected override void Update() => KeyboardMove();

    public void KeyboardMove()
    {
        // There the keys belong to the text.
        if (Pointers.Selected is InputField)
            return;
        if (Input.IsHeld(Key.Up))
            EmoteMoveUp();
        if (Input.IsHeld(Key.Down))
            EmoteMoveDown();
        if (Input.IsHeld(Key.Left))
            EmoteMoveLeft();
        if (Input.IsHeld(Key.Right))
            EmoteMoveRight();
    }
}
