using GameEngine;

namespace Ostrel.UI;

// The engine's widgets under the names that templates and views use.

/// <summary>With <c>grey="true"</c> it is shown without colours, with <c>hitAlpha</c> touches pass where it is clear.</summary>
public class UIImage : Image;

public class UISlider : Slider;

public class UIToggle : Toggle;

public class UIToggleGroup : ToggleGroup;

/// <summary>Takes touches where nothing is drawn.</summary>
public class UIEmptyGraphic : TouchArea;
