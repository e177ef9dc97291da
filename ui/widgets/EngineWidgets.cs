using GameEngine;

namespace Ostrel.UI;

// The engine's widgets under the names that templates and views use.

public class UISlider : Slider;

public class UIToggle : Toggle;

public class UIToggleGroup : ToggleGroup;

/// <summary>An invisible area that receives touches.</summary>
public class UIEmptyGraphic : TouchArea;
