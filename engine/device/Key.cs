namespace Tomoshibi.Engine;

/// <summary>
/// The keys that the game knows, and the buttons of a game pad: 4 to 7 are the cross from above clockwise, 8 and 9 the shoulders,
/// 12 to 15 the four under the right thumb, from above clockwise.
/// </summary>
public enum Key
{
    Escape, Enter, Space, Backspace, Delete, Tab, Home, End, Left, Right, Up, Down,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Pad0, Pad1, Pad2, Pad3, Pad4, Pad5, Pad6, Pad7, Pad8, Pad9, Pad10, Pad11, Pad12, Pad13, Pad14, Pad15,
    Shift, Control,
}
