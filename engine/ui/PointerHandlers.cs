namespace Tomoshibi.Engine;

public interface IPointerDown { void OnPointerDown(PointerEvent pointer); }
public interface IPointerUp { void OnPointerUp(PointerEvent pointer); }
/// <summary>Pressed and released over the same element; not after a drag that a parent took over.</summary>
public interface IPointerClick { void OnPointerClick(PointerEvent pointer); }
public interface IPointerEnter { void OnPointerEnter(PointerEvent pointer); }
public interface IPointerExit { void OnPointerExit(PointerEvent pointer); }
public interface IBeginDrag { void OnBeginDrag(PointerEvent pointer); }
public interface IDrag { void OnDrag(PointerEvent pointer); }
public interface IEndDrag { void OnEndDrag(PointerEvent pointer); }
public interface IScroll { void OnScroll(PointerEvent pointer); }
public interface ISelect { void OnSelect(); void OnDeselect(); }
public interface ICancel { void OnCancel(); }
