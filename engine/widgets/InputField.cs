namespace GameEngine;

/// <summary>
/// Called for each UTF-16 unit that is typed or pasted, with the text and the insertion index. Returns the character to insert, or 0 for
/// none.
/// </summary>
public delegate char CharacterFilter(string text, int index, char typed);

/// <summary>
/// A single-line text input. The child "Text" shows the text, and the child "Hint" is shown while the field is empty and unfocused. Editing
/// begins with a press and ends with Enter, Escape or a press elsewhere.
/// </summary>
public partial class InputField : Control, IPointerDown, IPointerClick, IDrag
{
    /// <summary>Two presses within this time select all.</summary>
    private const double DoublePress = .35;

    [Field("text")]
    private string _text = "";
    private Text? _label;
    private SceneObject? _hint;
    private Caret? _caretView;
    private double _lastPress = double.NegativeInfinity;

    /// <summary>The index of the first visible character; a long text scrolls with the caret.</summary>
    private int _firstShown;

    /// <summary>Raised when editing begins.</summary>
    public Signal Selected { get; } = new();

    /// <summary>Raised when the text changes, also from code.</summary>
    public Signal<string> Changed { get; } = new();

    /// <summary>Raised when editing ends, even without a change.</summary>
    public Signal<string> Ended { get; } = new();

    /// <summary>All filters are called; the last one's result is inserted.</summary>
    public List<CharacterFilter> Filters { get; } = [];

    /// <summary>Never null.</summary>
    public string Text
    {
        get => _text;
        set => SetText(value ?? "", value?.Length ?? 0);
    }

    public bool IsTyping => ReferenceEquals(GameLoop.Current.Input.KeyReceiver, this);

    /// <summary>Begins typing, with the caret at the end.</summary>
    public void Select()
    {
        if (IsTyping || !IsLive || !Interactable)
            return;
        GameLoop.Current.Input.KeyReceiver = this;
        _textBefore = _text;
        _undo.Clear();
        _caret = _anchor = _text.Length;
        if (_label != null)
            _caretView = Caret.Add(_label);
        Show();
        Selected.Raise();
    }

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (!Interactable)
            return;
        double now = GameLoop.Current.Clock.RealTime;
        bool isDouble = now - _lastPress < DoublePress;
        _lastPress = now;
        Select();
        _caret = FindLetter(e);
        _anchor = isDouble ? 0 : _caret;
        if (isDouble)
            _caret = _text.Length;
        Show();
    }

    /// <summary>Consumes the click, so that it does not reach the window behind the field.</summary>
    public virtual void OnPointerClick(PointerEvent e) { }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!IsTyping)
            return;
        _caret = FindLetter(e);
        Show();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _hint = Object.Find("Hint");
        _label = Object.Find("Text")?.GetComponent<Text>();
        if (_label != null)
        {
            (_label.ReadsMarks, _label.Wrap, _label.LeastSize) = (false, false, _label.FontSize);
            if (_text.Length == 0)
                _text = _label.Value;
        }
        Show();
    }

    protected override void OnDisabled() => StopTyping();

    private void StopTyping()
    {
        if (IsTyping)
            GameLoop.Current.Input.KeyReceiver = null;
    }

    private int FindLetter(PointerEvent e)
    {
        if (_label == null || !e.TryGetLocal((RectTransform)_label.Transform, out var at))
            return _text.Length;
        return Math.Min(_firstShown + _label.FindCaret(at), _text.Length);
    }

    private void Show()
    {
        if (_hint != null)
            _hint.Active = _text.Length == 0 && !IsTyping;
        if (_label == null)
            return;
        _label.Value = _text;
        float room = ((RectTransform)_label.Transform).Size.X;
        if (_label.PreferredWidth > room)
            ShowPart(_label, room);
        else
            _firstShown = 0;
        _caretView?.Place(_caret - _firstShown, _anchor - _firstShown);
    }

    /// <summary>Shows as much of the text as fits, including the caret's position.</summary>
    private void ShowPart(Text label, float room)
    {
        float Width(int from, int to) => label.GetCaret(to).X - label.GetCaret(from).X;
        _firstShown = Math.Min(_firstShown, _caret);
        while (Width(_firstShown, _caret) > room)
            _firstShown = Step(_firstShown, 1);
        while (_firstShown > 0 && Width(Step(_firstShown, -1), _text.Length) <= room)
            _firstShown = Step(_firstShown, -1);
        int end = _caret;
        while (end < _text.Length && Width(_firstShown, Step(end, 1)) <= room)
            end = Step(end, 1);
        label.Value = _text[_firstShown..end];
    }
}
