using System.Numerics;

namespace Engine;

/// <summary>A line through points, whole or in dashes with round ends: routes over the map, marks on the ground.</summary>
public sealed class Polyline : SoftRenderer
{
    private readonly record struct Piece(Vector3 From, Vector3 To, float Share);

    private readonly List<Piece> _pieces = [];
    private Vector3[] _points = [];
    private float _dash,
        _gap = 0.5f,
        _offset;
    private bool _isStale = true;

    [Authored]
    public float Width = 0.3f;

    [Authored]
    public Color Color = Color.White;

    /// <summary>The colour of the last point; none: the same.</summary>
    [Authored]
    public Color? EndColor;

    /// <summary>Lies in its object's ground; otherwise it faces the camera.</summary>
    [Authored]
    public bool IsFlat;

    /// <summary>The points are places in the world, wherever this object is.</summary>
    [Authored]
    public bool IsInWorld;

    /// <summary>The part that is drawn, as shares of its length: from, to.</summary>
    [Authored]
    public Vector2 Part = new(0, 1);

    [Authored]
    public IReadOnlyList<Vector3> Points
    {
        get => _points;
        set => (_points, _isStale) = ([.. value], true);
    }

    /// <summary>Metres of a dash; 0: no gaps.</summary>
    [Authored]
    public float Dash
    {
        get => _dash;
        set => (_dash, _isStale) = (value, true);
    }

    [Authored]
    public float Gap
    {
        get => _gap;
        set => (_gap, _isStale) = (value, true);
    }

    /// <summary>Metres that the dashes have moved along.</summary>
    public float Offset
    {
        get => _offset;
        set => (_offset, _isStale) = (value, _isStale || _dash > 0);
    }

    /// <summary>In metres, without its object's size.</summary>
    public float Length
    {
        get
        {
            float length = 0;
            for (int i = 1; i < _points.Length; i++)
                length += (_points[i] - _points[i - 1]).Length();
            return length;
        }
    }

    internal override Vector3 Middle => _points.Length == 0 ? Transform.Position : Place(_points[_points.Length / 2]);

    internal override void Draw(SoftBrush brush)
    {
        if (_isStale)
            Cut();
        var style = new SoftStyle(SoftForm.Line, 0, 0);
        var face = IsFlat ? Transform.Up : -brush.Forward;
        foreach (var piece in _pieces)
        {
            if (piece.Share < Part.X || piece.Share > Part.Y)
                continue;
            Vector3 from = Place(piece.From),
                to = Place(piece.To),
                along = to - from;
            float length = along.Length();
            var way = length > 1e-5f ? along / length : brush.Right;
            var across = Vector3.Cross(way, face);
            if (across.LengthSquared() < 1e-6f)
                continue; // seen from its end
            var color = EndColor is { } end ? Color.Mix(Color, end, piece.Share) : Color;
            brush.Draw(style, (from + to) / 2, Vector3.Normalize(across) * (Width / 2), way * ((length + Width) / 2), color);
        }
    }

    private Vector3 Place(Vector3 point) => IsInWorld ? point : Transform.ToWorld(point);

    /// <summary>Cuts the line into what is drawn of it.</summary>
    private void Cut()
    {
        _isStale = false;
        _pieces.Clear();
        float whole = MathF.Max(Length, 1e-6f),
            step = _dash + MathF.Max(_gap, 0),
            done = 0;
        for (int i = 1; i < _points.Length; i++)
        {
            Vector3 a = _points[i - 1],
                b = _points[i];
            float length = (b - a).Length();
            if (length < 1e-6f)
                continue;
            if (_dash <= 0 || step < 0.01f)
                _pieces.Add(new(a, b, (done + length / 2) / whole));
            else
                for (float dash = MathF.Floor((done - _offset) / step) * step + _offset; dash < done + length; dash += step)
                    Add(dash);
            done += length;

            void Add(float dash)
            {
                float from = MathF.Max(dash, done) - done,
                    to = MathF.Min(dash + _dash, done + length) - done;
                if (to > from)
                    _pieces.Add(new(Vector3.Lerp(a, b, from / length), Vector3.Lerp(a, b, to / length), (done + (from + to) / 2) / whole));
            }
        }
    }
}
