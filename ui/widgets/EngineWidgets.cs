using GameEngine;

namespace Ostrel.UI;

// The engine's widgets under the names that templates and views use.

/// <summary>An image. <c>grey="true"</c> draws it in greyscale; <c>hitAlpha</c> lets touches through its transparent pixels.</summary>
public class UIImage : Image;

public class UISlider : Slider;

public class UIToggle : Toggle;

public class UIToggleGroup : ToggleGroup;

/// <summary>An invisible area that receives touches.</summary>
public class UIEmptyGraphic : TouchArea;
