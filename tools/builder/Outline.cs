using SkiaSharp;
using Svg.Skia;
using Steps = ShimSkiaSharp;

namespace Zanpari.Builder;

/// <summary>The dark line around a drawing, by which it stands out on any ground.</summary>
public static class Outline
{
    /// <summary>On a drawing's first line, if it gets one: the icon set's do, and those of our own that have no line yet.</summary>
    public const string Mark = "class=\"outlined\"";

    /// <summary>In shares of the drawing's size. It can still be seen on the smallest icons, and isn't coarse on the largest.</summary>
    private const float Width = 2f / 64;

    /// <summary>
    /// The layers on each other, each with its line if it is marked. What reaches beyond the frame shrinks, so that all has room.
    /// </summary>
    public static SKPicture Compose(IReadOnlyList<(SKSvg Drawing, Layer Layer)> layers)
    {
        var frame = layers[0].Drawing.Picture!.CullRect;
        var width = Width * Math.Max(frame.Width, frame.Height);
        var silhouettes = layers.Select(part => part.Layer.IsOutlined ? Silhouette(part.Drawing, part.Layer.Place) : null).ToList();
        var whole = silhouettes.OfType<SKPath>()
            .Select(silhouette => SKRect.Inflate(silhouette.TightBounds, width, width)).DefaultIfEmpty(frame).Aggregate(SKRect.Union);
        var scale = Math.Min(1, Math.Min(frame.Width / whole.Width, frame.Height / whole.Height));

        var ink = Engine.Palette.Colors["halo"];
        using var line = new SKPaint { IsAntialias = true, ColorF = new SKColorF(ink.R, ink.G, ink.B) };
        line.Style = SKPaintStyle.Stroke;
        line.StrokeWidth = width * 2;
        line.StrokeJoin = SKStrokeJoin.Round;
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(frame);
        canvas.Translate(Inside(whole.Left, whole.Right, frame.Left, frame.Right), Inside(whole.Top, whole.Bottom, frame.Top, frame.Bottom));
        canvas.Scale(scale);
        foreach (var (silhouette, (drawing, layer)) in silhouettes.Zip(layers))
        {
            if (silhouette != null) canvas.DrawPath(silhouette, line);
            canvas.DrawPicture(drawing.Picture, layer.Place);
        }
        return recorder.EndRecording();

        // How far it has to move to be inside, when it shrinks about the middle.
        float Inside(float low, float high, float from, float to)
        {
            var middle = (from + to) / 2 * (1 - scale);
            return Math.Clamp(middle, from - low * scale, Math.Max(from - low * scale, to - high * scale));
        }
    }

    /// <summary>All that the drawing covers, as one shape.</summary>
    private static SKPath Silhouette(SKSvg drawing, SKMatrix matrix)
    {
        var whole = new SKPath();
        SKPath? clip = null;
        var saved = new Stack<(SKMatrix, SKPath?)>();
        foreach (var command in drawing.Model!.Commands!)
            switch (command)
            {
                case Steps.SaveCanvasCommand or Steps.SaveLayerCanvasCommand:
                    saved.Push((matrix, clip));
                    break;
                case Steps.RestoreCanvasCommand:
                    (matrix, clip) = saved.Pop();
                    break;
                case Steps.SetMatrixCanvasCommand set:
                    matrix = matrix.PreConcat(drawing.SkiaModel.ToSKMatrix(set.DeltaMatrix));
                    break;
                case Steps.ClipPathCanvasCommand cut:
                    Clip(drawing.SkiaModel.ToSKPath(cut.ClipPath!)!);
                    break;
                case Steps.ClipRectCanvasCommand cut:
                    using (var corners = new SKPathBuilder())
                    {
                        corners.AddRect(new SKRect(cut.Rect.Left, cut.Rect.Top, cut.Rect.Right, cut.Rect.Bottom));
                        Clip(corners.Detach());
                    }
                    break;
                case Steps.DrawPathCanvasCommand draw:
                    using (var paint = drawing.SkiaModel.ToSKPaint(draw.Paint)!)
                    {
                        var shape = drawing.SkiaModel.ToSKPath(draw.Path!)!;
                        shape = Placed(paint.Style == SKPaintStyle.Fill ? shape : paint.GetFillPath(shape)!);
                        if (clip != null) shape = shape.Op(clip, SKPathOp.Intersect);
                        whole = whole.Op(shape, SKPathOp.Union) ?? Both(whole, shape);
                    }
                    break;
                default:
                    throw new BuildError($"no outline can be drawn around {command.GetType().Name}");
            }
        return whole;

        void Clip(SKPath shape) => clip = clip == null ? Placed(shape) : clip.Op(Placed(shape), SKPathOp.Intersect);

        SKPath Placed(SKPath shape)
        {
            using var placed = new SKPathBuilder();
            placed.AddPath(shape, in matrix, SKPathAddMode.Append);
            placed.FillType = shape.FillType;
            return placed.Detach();
        }

        // Some shapes can't be united. Both as they are do as well: the drawing covers the lines inside.
        static SKPath Both(SKPath one, SKPath other)
        {
            using var both = new SKPathBuilder();
            both.AddPath(one, SKPathAddMode.Append);
            both.AddPath(other, SKPathAddMode.Append);
            return both.Detach();
        }
    }
}
