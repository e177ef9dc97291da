namespace GameEngine;

/// <summary>
/// A text in a rectangle. If it does not fit, it shrinks down to <see cref="LeastSize"/>. It is shaped lazily when it is drawn or measured,
/// so hidden texts cost nothing.
/// </summary>
public partial class Text : Graphic
{
    private static readonly Color _ofStyle = new(-1, -1, -1, -1);

    [Field]
    private string _style = TextStyle.Default;

    [Field("text")]
    private string _value = "";

    [Field("font")]
    private float _fontSize;

    [Field("least")]
    private float _leastSize = 14;

    [Field]
    private Color _outline = _ofStyle;

    [Field("align")]
    private Alignment _alignment = Alignment.Center;

    [Field]
    private bool _wrap = true;

    [Field]
    private float _lineHeight = 1.22f;

    [Field("marks")]
    private bool _readsMarks = true;

    public Text() => base.Color = _ofStyle;

    /// <summary>The text, including markup. Null counts as empty.</summary>
    public string Value
    {
        get => _value;
        set => Change(ref _value, value ?? "");
    }

    /// <summary>Setting the style applies its size, colour and outline.</summary>
    public string Style
    {
        get => _style;
        set
        {
            _style = value;
            var style = TextStyle.Find(value);
            (FontSize, Color, Outline) = (style.Size, style.Fill, style.Outline);
        }
    }

    public float FontSize
    {
        get => _fontSize;
        set => Change(ref _fontSize, Math.Max(value, 1));
    }

    /// <summary>The smallest size to which the text shrinks to fit. With <see cref="FontSize"/> or more it does not shrink.</summary>
    public float LeastSize
    {
        get => _leastSize;
        set => Change(ref _leastSize, value);
    }
    public Alignment Alignment
    {
        get => _alignment;
        set => Change(ref _alignment, value);
    }
    public bool Wrap
    {
        get => _wrap;
        set => Change(ref _wrap, value);
    }

    /// <summary>Whether markup such as "&lt;b&gt;" is interpreted. Turn it off for text that a player types.</summary>
    public bool ReadsMarks
    {
        get => _readsMarks;
        set => Change(ref _readsMarks, value);
    }

    /// <summary>The outline's colour; transparent for no outline.</summary>
    public Color Outline
    {
        get => _outline;
        set => _outline = value;
    }

    /// <summary>Limits the characters that are drawn without changing the layout, for text that is typed out.</summary>
    public int ShownLetters { get; set; } = int.MaxValue;

    protected internal override void OnFieldsSet()
    {
        base.OnFieldsSet();
        var style = TextStyle.Find(_style);
        if (_fontSize <= 0)
            _fontSize = style.Size;
        if (_outline == _ofStyle)
            _outline = style.Outline;
        if (Color == _ofStyle)
            Color = style.Fill;
    }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value) || IsDestroyed)
            return;
        field = value;
        (_shapedFor, _arrangedFor) = (-1, _notArranged);
        if (Transform is RectTransform rect)
            GameLoop.Current.Layout.MarkDirty(rect);
    }
}
