/*
 * Runs one SDL window with an OpenGL 3.3 context and turns the system's events into calls to Input
 * and Frame. Open creates window and context before it starts Gpu, and Close takes them down in
 * reverse. In between, Pump drains the event queue through Take, and Show swaps the finished
 * picture in. Sizes start in Measure, which reads the window, and go through Shape, which fits the
 * picture inside it; ToPicture, Finger and StartText convert positions with the results. The state
 * is static and has no lock, and SDL wants its window and event calls on the main thread.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Tomoshibi.Engine;

/// <summary>The game's window: shape, display and what the system says about it.</summary>
public static unsafe class Window
{
    /// <summary>
    /// Besides the default size, these two give the narrowest shape that Shape allows, 1334 / 750
    /// or about 1.779.
    /// </summary>
    public const float CanvasWidth = 1334f;
    public const float CanvasHeight = 750f;
    /// <summary>From 1.945 on a shape is rounded to 2:1, and screens would make room for a notch that no desktop has.</summary>
    public const float WidestRatio = 1.94f;
    /// <summary>
    /// SDL counts how often each subsystem is started, so starting and quitting must name the same
    /// flags.
    /// </summary>
    const SDL_InitFlags Systems = SDL_InitFlags.SDL_INIT_VIDEO | SDL_InitFlags.SDL_INIT_GAMEPAD;

    static SDL_Window* window;
    static SDL_GLContextState* context;
    static SDL_Gamepad* pad;
    /// <summary>
    /// The swap interval last handed to SDL, so that Show calls it only on a change. Open resets it
    /// because a new context does not know the old setting.
    /// </summary>
    static int interval = -1;
    static bool paused;
    static bool takesText;
    /// <summary>
    /// True from the left button's press to its release; only then does mouse movement also count
    /// as a touch.
    /// </summary>
    static bool mouseHeld;
    /// <summary>
    /// Pixels per window point on each axis, for instance 2 on a display of double density. SDL
    /// reports the mouse in points, while the picture is measured in pixels.
    /// </summary>
    static Vector2 scale = Vector2.One;
    /// <summary>
    /// From SDL's finger to the game's touch number. An entry stays until the finger is lifted or
    /// cancelled, so the number holds for the whole gesture.
    /// </summary>
    static readonly Dictionary<SDL_FingerID, int> fingers = [];

    public static bool IsOpen { get; private set; }
    /// <summary>The picture's size in pixels; never as wide as 2:1, the canvas is kept whole inside.</summary>
    public static Vector2 Size { get; private set; } = new(CanvasWidth, CanvasHeight);
    /// <summary>
    /// The cast loses nothing, since Shape has already rounded Size to whole pixels.
    /// </summary>
    public static int Width => (int)Size.X;
    public static int Height => (int)Size.Y;
    /// <summary>The part of the picture that nothing covers; on a desktop all of it.</summary>
    public static Rect SafeArea => new(0, 0, Size.X, Size.Y);
    /// <summary>The player closed the window.</summary>
    public static bool IsClosing { get; private set; }

    /// <summary>Lower left corner of the picture in the window; around it is black.</summary>
    internal static Vector2 Corner { get; private set; }
    /// <summary>
    /// The whole window in pixels, with the black borders; Size is only the picture inside.
    /// </summary>
    internal static Vector2 FullSize { get; private set; } = new(CanvasWidth, CanvasHeight);

    /// <summary>Opens the window, or draws off-screen where nobody looks. Without a size it takes one that suits the display.</summary>
    /// <exception cref="NoWindowException">There is no screen, or its driver knows no OpenGL 3.3.</exception>
    public static void Open(string title, int width, int height, bool offscreen = false)
    {
        if (IsOpen)
            return;
        // Hints must stand before SDL_InitSubSystem, which picks the driver. The reset keeps an
        // earlier off-screen opening from deciding this one.
        if (offscreen)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        else
            SDL_ResetHint(SDL_HINT_VIDEO_DRIVER);
        // Otherwise SDL would catch SIGINT and SIGTERM and turn them into quit events.
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        // SDL can imitate mouse events from touches and the reverse. Take feeds both kinds as
        // touches, so with the imitation one press would arrive twice.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        if (!SDL_InitSubSystem(Systems))
            throw new NoWindowException($"no window system: {SDL_GetError()}");
        if (width == 0)
            (width, height) = offscreen ? ((int)CanvasWidth, (int)CanvasHeight) : SuitingSize();

        // SDL reads these attributes when the window and context are created, so they come first.
        // No depth buffer is asked for.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        window = SDL_CreateWindow(title, width, height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        // A failed window leaves the context null too, so one check below covers both failures.
        context = window is null ? null : SDL_GL_CreateContext(window);
        if (context is null)
        {
            // Fetched before the cleanup, whose own SDL calls could replace the message.
            var reason = SDL_GetError();
            if (window is not null)
                SDL_DestroyWindow(window);
            SDL_QuitSubSystem(Systems);
            throw new NoWindowException($"no window with OpenGL 3.3: {reason}");
        }
        SDL_GL_MakeCurrent(window, context);
        Gpu.Open();
        interval = -1;
        IsOpen = true;
        IsClosing = false;
        IsUncovered = true;
        Measure();
    }

    /// <summary>As large to the eye on every display, and never larger than what is free on it.</summary>
    static (int Width, int Height) SuitingSize()
    {
        var display = SDL_GetPrimaryDisplay();
        // A scale of 1.5 gives 2001 x 1125. If only 1920 x 1040 is free, the height is the tighter
        // limit: 0.9 * 1040 / 1125 = 0.832, which leaves about 1664 x 936 in the same shape. SDL
        // reports a scale of 0 on failure, and the lower bound of 1 covers that as well.
        var size = new Vector2(CanvasWidth, CanvasHeight) * Math.Max(1f, SDL_GetDisplayContentScale(display));
        SDL_Rect free;
        // Its frame and title need room, too.
        if (SDL_GetDisplayUsableBounds(display, &free) && (size.X > free.w || size.Y > free.h))
            size *= 0.9f * Math.Min(free.w / size.X, free.h / size.Y);
        return ((int)size.X, (int)size.Y);
    }

    public static void Close()
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        // Must come while the context still exists, since device objects can only be deleted
        // through it.
        Gpu.Close();
        if (pad is not null)
            SDL_CloseGamepad(pad);
        pad = null;
        fingers.Clear();
        mouseHeld = takesText = paused = false;
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(Systems);
        // Puts the picture back to the canvas size, so that Size and Corner stay usable with no
        // window.
        Shape(new(CanvasWidth, CanvasHeight));
    }

    /// <summary>Takes the system's events of this frame and hands them to input, text fields and pause.</summary>
    internal static void Pump()
    {
        if (IsOpen)
        {
            SDL_Event happened;
            while (SDL_PollEvent(&happened))
                Take(happened);
        }
        // Runs without a window too. It follows the events, so Input has been fed everything of
        // this frame and the canvases are placed by the newest Size.
        Input.NextFrame();
        Canvas.PlaceAll();
    }

    /// <summary>Nobody can see the picture.</summary>
    internal static bool IsMinimized => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0;

    /// <summary>The system wants the picture again, even if it has not changed.</summary>
    internal static bool IsUncovered { get; private set; }

    internal static void Show()
    {
        IsUncovered = false;
        if (interval != Clock.VSync)
            SDL_GL_SetSwapInterval(interval = Clock.VSync);
        SDL_GL_SwapWindow(window);
    }

    /// <summary>Lets the system's input method write, with its candidates beside the given part of the picture.</summary>
    internal static void StartText(Rect area)
    {
        if (!IsOpen)
            return;
        // Turns picture pixels counted from the bottom into window points counted from the top.
        // With scale 2, a window 1500 pixels high and no border, an area at y 100 with height 80
        // becomes corner 50 and size 40, so its upper edge lies at 750 - 50 - 40 = 660.
        var corner = (Corner + new Vector2(area.X, area.Y)) / scale;
        var size = area.Size / scale;
        var place = new SDL_Rect { x = (int)corner.X, y = (int)(FullSize.Y / scale.Y - corner.Y - size.Y), w = (int)size.X, h = (int)size.Y };
        SDL_SetTextInputArea(window, &place, 0);
        // The area is renewed on every call, but input is started only once until StopText.
        if (!takesText)
            SDL_StartTextInput(window);
        takesText = true;
    }

    internal static void StopText()
    {
        if (IsOpen && takesText)
            SDL_StopTextInput(window);
        takesText = false;
    }

    static void Measure()
    {
        int width, height, pointWidth, pointHeight;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        SDL_GetWindowSize(window, &pointWidth, &pointHeight);
        // The lower bounds here and below keep a window that reports size 0 from causing a
        // division by zero.
        scale = new((float)width / Math.Max(1, pointWidth), (float)height / Math.Max(1, pointHeight));
        Shape(new(Math.Max(1, width), Math.Max(1, height)));
    }

    static void Shape(Vector2 full)
    {
        FullSize = full;
        // A window of 3440 x 1440 has ratio 2.39, which is held to 1.94: the picture becomes 2794
        // x 1440 with 323 black pixels on each side. One of 1000 x 1000 is raised to 1.779: the
        // picture becomes 1000 x 562 with 219 above and below.
        var ratio = Math.Clamp(full.X / full.Y, CanvasWidth / CanvasHeight, WidestRatio);
        var size = full.X / full.Y > ratio ? new Vector2(full.Y * ratio, full.Y) : new Vector2(full.X, full.X / ratio);
        Size = new(Math.Max(1f, MathF.Round(size.X)), Math.Max(1f, MathF.Round(size.Y)));
        // Rounded down so that the picture starts on a whole pixel even when the border is odd.
        Corner = new(MathF.Floor((full.X - Size.X) / 2f), MathF.Floor((full.Y - Size.Y) / 2f));
    }

    /// <summary>From the window's points, counted from the top, to the picture's pixels, counted from the bottom.</summary>
    static Vector2 ToPicture(float x, float y) => new Vector2(x * scale.X, FullSize.Y - y * scale.Y) - Corner;

    /// <summary>
    /// Events that match no case, or fail its condition, are dropped.
    /// </summary>
    static void Take(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                IsClosing = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
            case SDL_EventType.SDL_EVENT_WINDOW_RESIZED:
                Measure();
                IsUncovered = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                IsUncovered = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                // Keys let go while another window has the focus are not reported here, so they
                // would seem held on return.
                Input.ReleaseAll();
                Pause(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
            // It may come back beside the one that the player looks at.
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                Pause(false);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Input.FeedMouse(ToPicture(happened.motion.x, happened.motion.y));
                if (mouseHeld)
                    Input.FeedTouch(0, ToPicture(happened.motion.x, happened.motion.y), TouchPhase.Moved);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.button == 1:
                mouseHeld = true;
                Input.FeedTouch(0, ToPicture(happened.button.x, happened.button.y), TouchPhase.Began);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.button == 1:
                mouseHeld = false;
                Input.FeedTouch(0, ToPicture(happened.button.x, happened.button.y), TouchPhase.Ended);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                // With reversed scrolling SDL delivers negated values; turning them back gives the
                // wheel one meaning on every system.
                Input.FeedWheel(happened.wheel.direction == SDL_MouseWheelDirection.SDL_MOUSEWHEEL_FLIPPED ? -happened.wheel.y : happened.wheel.y);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN: Finger(happened.tfinger, TouchPhase.Began); break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION: Finger(happened.tfinger, TouchPhase.Moved); break;
            case SDL_EventType.SDL_EVENT_FINGER_UP: Finger(happened.tfinger, TouchPhase.Ended); break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED: Finger(happened.tfinger, TouchPhase.Canceled); break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
            case SDL_EventType.SDL_EVENT_KEY_UP:
                // Scancodes name a key's place, whatever the keyboard layout. Written characters
                // come separately as text events.
                if (KeyOf(happened.key.scancode) is { } key)
                    Input.FeedKey(key, happened.key.down);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                // SDL owns this memory only for a short while, so the text is copied into a string
                // at once.
                Input.FeedText(Marshal.PtrToStringUTF8((nint)happened.text.text) ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                Input.FeedComposition(Marshal.PtrToStringUTF8((nint)happened.edit.text) ?? "");
                break;
            // One gamepad is used at a time. SDL also announces those already plugged in at the
            // start, so Open need not search. If opening fails, pad stays null and the next one
            // announced is tried.
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED when pad is null:
                pad = SDL_OpenGamepad(happened.gdevice.which);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED when pad is not null && SDL_GetGamepadID(pad) == happened.gdevice.which:
                SDL_CloseGamepad(pad);
                pad = null;
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN:
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP:
                FeedPad((SDL_GamepadButton)happened.gbutton.button, happened.gbutton.down);
                break;
            // Axes 0 and 1 are the left stick. SDL counts down as positive, so the vertical one is
            // negated. The range is -32768 to 32767, so one end passes 1 by a hair.
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION when happened.gaxis.axis < 2:
                Input.FeedStick(happened.gaxis.axis == 1, happened.gaxis.value / 32767f * (happened.gaxis.axis == 1 ? -1f : 1f));
                break;
        }
    }

    public static void FeedPad(SDL_GamepadButton button, bool pressed)
    {
        if (KeyOf(button) is { } key)
            Input.FeedKey(key, pressed);
    }

    /// <summary>Whoever has looked at another window may still put this one away.</summary>
    static void Pause(bool lost)
    {
        // Both parts are compared, since a window can lose the focus first and be minimized later:
        // paused is then already true, but Frame must still hear that it is put away. A repeated
        // report changes neither and ends here.
        if ((paused, Frame.IsPutAway) == (lost, lost && IsMinimized))
            return;
        paused = lost;
        Frame.Pause(lost, IsMinimized);
    }

    /// <summary>The system numbers fingers as it likes; the game counts from 0 and takes the lowest free number.</summary>
    static void Finger(in SDL_TouchFingerEvent finger, TouchPhase phase)
    {
        // A miss leaves id at 0, where the search for a free number starts. If fingers 0 and 1 are
        // down and 0 is lifted, the next one gets 0 while the other keeps 1.
        if (!fingers.TryGetValue(finger.fingerID, out var id))
        {
            while (fingers.ContainsValue(id))
                id++;
            fingers[finger.fingerID] = id;
        }
        // SDL gives fingers as fractions of the window from the top, so FullSize is used and not
        // scale. In the 1000 x 1000 window, y 0.5 gives 500 - 219 = 281, the picture's middle.
        Input.FeedTouch(id, new Vector2(finger.x, 1f - finger.y) * FullSize - Corner, phase);
        if (phase is TouchPhase.Ended or TouchPhase.Canceled)
            fingers.Remove(finger.fingerID);
    }

    /// <summary>
    /// The four face buttons go by position, not by the letter printed on them. Null means that the
    /// game ignores the button.
    /// </summary>
    static Key? KeyOf(SDL_GamepadButton button) => button switch
    {
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_UP => Key.Pad4,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_RIGHT => Key.Pad5,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_DOWN => Key.Pad6,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_LEFT => Key.Pad7,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_LEFT_SHOULDER => Key.Pad8,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_RIGHT_SHOULDER => Key.Pad9,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_NORTH => Key.Pad12,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_EAST => Key.Pad13,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH => Key.Pad14,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_WEST => Key.Pad15,
        _ => null,
    };

    /// <summary>
    /// SDL's letters lie in a row, and Key must keep its own in the same order: C is A + 2 on both
    /// sides. The Windows or Command key counts as Control.
    /// </summary>
    static Key? KeyOf(SDL_Scancode code) => code switch
    {
        >= SDL_Scancode.SDL_SCANCODE_A and <= SDL_Scancode.SDL_SCANCODE_Z => Key.A + (code - SDL_Scancode.SDL_SCANCODE_A),
        SDL_Scancode.SDL_SCANCODE_ESCAPE or SDL_Scancode.SDL_SCANCODE_AC_BACK => Key.Escape,
        SDL_Scancode.SDL_SCANCODE_RETURN or SDL_Scancode.SDL_SCANCODE_KP_ENTER => Key.Enter,
        SDL_Scancode.SDL_SCANCODE_SPACE => Key.Space,
        SDL_Scancode.SDL_SCANCODE_BACKSPACE => Key.Backspace,
        SDL_Scancode.SDL_SCANCODE_DELETE => Key.Delete,
        SDL_Scancode.SDL_SCANCODE_TAB => Key.Tab,
        SDL_Scancode.SDL_SCANCODE_HOME => Key.Home,
        SDL_Scancode.SDL_SCANCODE_END => Key.End,
        SDL_Scancode.SDL_SCANCODE_LEFT => Key.Left,
        SDL_Scancode.SDL_SCANCODE_RIGHT => Key.Right,
        SDL_Scancode.SDL_SCANCODE_UP => Key.Up,
        SDL_Scancode.SDL_SCANCODE_DOWN => Key.Down,
        SDL_Scancode.SDL_SCANCODE_LSHIFT or SDL_Scancode.SDL_SCANCODE_RSHIFT => Key.Shift,
        SDL_Scancode.SDL_SCANCODE_LCTRL or SDL_Scancode.SDL_SCANCODE_RCTRL or SDL_Scancode.SDL_SCANCODE_LGUI or SDL_Scancode.SDL_SCANCODE_RGUI => Key.Control,
        _ => null,
    };
}
