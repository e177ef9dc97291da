using GameEngine;

namespace Ostrel.UI.Layout;

// The engine's layouts under the names that views use.

public class UIHorizontalLayoutGroup : Row;

public class UIVerticalLayoutGroup : Column;

public class UIGridLayoutGroup : Grid;
