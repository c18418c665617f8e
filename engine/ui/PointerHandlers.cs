using System.Numerics;

namespace Tomoshibi.Engine;

public interface IPointerDown { void OnPointerDown(PointerEvent pointer); }
public interface IPointerUp { void OnPointerUp(PointerEvent pointer); }
/// <summary>Pressed and released over the same element; not after a drag that a parent took over.</summary>
public interface IPointerClick { void OnPointerClick(PointerEvent pointer); }
public interface IPointerEnter { void OnPointerEnter(PointerEvent pointer); }
public interface IPointerExit { void OnPointerExit(PointerEvent pointer); }
/// <summary>A finger came down that may begin a drag of this element, whoever was told of the press.</summary>
public interface IBeforeDrag { void OnBeforeDrag(PointerEvent pointer); }
public interface IBeginDrag { void OnBeginDrag(PointerEvent pointer); }
/// <summary>Without it on an object, drags go on to the parent.</summary>
public interface IDrag { void OnDrag(PointerEvent pointer); }
public interface IEndDrag { void OnEndDrag(PointerEvent pointer); }
public interface IScroll { void OnScroll(PointerEvent pointer); }
public interface ISelect { void OnSelect(); void OnDeselect(); }
public interface ICancel { void OnCancel(); }
/// <summary>Decides for the graphic on the same object which points inside its rectangle can be touched.</summary>
public interface ITouchFilter { bool Accepts(Vector2 local); }
