/*
 * Edits the field's text from key events. OnKey sorts them into typed characters for Insert,
 * shortcuts with Control for Command and other keys for Edit. Typing and deleting end in Change,
 * which saves the old state for undo and calls SetText; caret moves go through MoveTo. The caret
 * and the anchor must stay within the text, because the selection is sliced with them.
 */
namespace GameEngine;

public partial class InputField : IKeyReceiver
{
    /// <summary>Limits the length of pasted text.</summary>
    private const int MaxLength = 500;

    /// <summary>
    /// Holds the text and caret from before each Change. Undo restores an entry through SetText,
    /// which pushes nothing, so an undo cannot itself be undone.
    /// </summary>
    private readonly Stack<(string Text, int Caret)> _undo = new();
    private string _textBefore = "";

    /// <summary>The two ends of the selection; the caret is the one that moves.</summary>
    private int _caret,
        _anchor;

    private int SelectionStart => Math.Min(_caret, _anchor);
    private int SelectionEnd => Math.Max(_caret, _anchor);
    private string Selection => _text[SelectionStart..SelectionEnd];

    bool IKeyReceiver.OnKey(in InputEvent key)
    {
        if (key.Kind == InputKind.Text)
            Insert([key.Character]);
        else if (key.Kind == InputKind.KeyDown && key.Control)
            Command(key.Key, key.Shift);
        else if (key.Kind == InputKind.KeyDown)
            Edit(key.Key, key.Shift);
        return key.Key is not (Key.F11 or Key.F12);
    }

    void IKeyReceiver.OnKeysLost()
    {
        _caretView?.Object.Destroy();
        _caretView = null;
        _caret = _anchor = 0;
        Show();
        Ended.Raise(_text);
    }

    private void Command(Key key, bool shift)
    {
        var window = GameLoop.Current.Services.Window;
        switch (key)
        {
            case Key.A:
                (_anchor, _caret) = (0, _text.Length);
                Show();
                break;
            // The condition covers both keys: without a selection neither acts, and the clipboard
            // keeps its content.
            case Key.C or Key.X when Selection.Length > 0:
                window.Clipboard = Selection;
                if (key == Key.X)
                    Replace(SelectionStart, SelectionEnd);
                break;
            case Key.V:
                // Pasted text passes the same checks as typed text, so line breaks are dropped as
                // control characters.
                Insert(window.Clipboard);
                break;
            case Key.Z when _undo.TryPop(out var earlier):
                SetText(earlier.Text, earlier.Caret);
                break;
            case Key.Left or Key.Right:
                MoveTo(StepWord(_caret, key == Key.Left ? -1 : 1), shift);
                break;
            case Key.Backspace or Key.Delete:
                // With a selection, Erase ignores this index and deletes just the selection.
                Erase(StepWord(_caret, key == Key.Backspace ? -1 : 1));
                break;
        }
    }

    private void Edit(Key key, bool shift)
    {
        switch (key)
        {
            case Key.Enter:
                StopTyping();
                break;
            case Key.Escape:
                Text = _textBefore;
                StopTyping();
                break;
            case Key.Backspace or Key.Delete:
                Erase(Step(_caret, key == Key.Backspace ? -1 : 1));
                break;
            // Collapses the selection to the edge on the key's side instead of stepping: with 2 to
            // 5 selected, Left puts the caret at 2. This case must precede the general one below.
            case Key.Left or Key.Right when _caret != _anchor && !shift:
                MoveTo(key == Key.Left ? SelectionStart : SelectionEnd, keepAnchor: false);
                break;
            case Key.Left or Key.Right:
                MoveTo(Step(_caret, key == Key.Left ? -1 : 1), shift);
                break;
            case Key.Home or Key.Up:
                MoveTo(0, shift);
                break;
            case Key.End or Key.Down:
                MoveTo(_text.Length, shift);
                break;
        }
    }

    private void Insert(ReadOnlySpan<char> typed)
    {
        string text = _text.Remove(SelectionStart, SelectionEnd - SelectionStart);
        int at = SelectionStart;
        foreach (char letter in typed)
        {
            // The null character marks a rejected letter. The limit is tested on the text without
            // the selection, so in a full field of 500 with 3 selected, 3 letters still fit.
            char accepted = char.IsControl(letter) || text.Length >= MaxLength ? '\0' : Filter(text, at, letter);
            if (accepted != '\0')
                text = text.Insert(at++, accepted.ToString());
        }
        // If no letter was accepted, the text and the selection stay as they were.
        if (at > SelectionStart)
            Change(text, at);
    }

    private char Filter(string text, int index, char typed)
    {
        char accepted = typed;
        foreach (var filter in Filters)
            accepted = filter(text, index, typed);
        return accepted;
    }

    /// <summary>Deletes the selection or, without one, the text between the caret and this index.</summary>
    private void Erase(int to)
    {
        if (_caret == _anchor)
            Replace(Math.Min(_caret, to), Math.Max(_caret, to));
        else
            Replace(SelectionStart, SelectionEnd);
    }

    private void Replace(int start, int end) => Change(_text.Remove(start, end - start), start);

    private void Change(string text, int caret)
    {
        // Must come before SetText, which overwrites both values.
        _undo.Push((_text, _caret));
        SetText(text, caret);
    }

    private void SetText(string text, int caret)
    {
        // Compared before the assignment, so that setting an equal text moves the caret without
        // raising Changed. The event comes last, when text, caret and display already agree.
        bool isOther = text != _text;
        _text = text;
        _caret = _anchor = caret;
        Show();
        if (isOther)
            Changed.Raise(text);
    }

    private void MoveTo(int caret, bool keepAnchor)
    {
        // Keeping the anchor extends or shrinks the selection; otherwise both ends meet and
        // nothing is selected.
        _caret = caret;
        if (!keepAnchor)
            _anchor = caret;
        Show();
    }

    /// <summary>Moves one character forwards or backwards without splitting a surrogate pair.</summary>
    private int Step(int from, int direction)
    {
        int to = Math.Clamp(from + direction, 0, _text.Length);
        // Lands past the pair if the step would end between its halves: in a letter followed by a
        // pair, a step right from 1 gives 2 and then 3.
        return to > 0 && to < _text.Length && char.IsSurrogatePair(_text, to - 1) ? to + direction : to;
    }

    private int StepWord(int from, int direction)
    {
        // The first step precedes the test, so a caret already at the start of a word still moves.
        // The loop stops at a word's start or an end of the text: in "one two", right from 0 gives
        // 4, and left from 4 gives 0.
        int to = Step(from, direction);
        while (to > 0 && to < _text.Length && !(char.IsWhiteSpace(_text[to - 1]) && !char.IsWhiteSpace(_text[to])))
            to = Step(to, direction);
        return to;
    }
}
