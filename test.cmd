@echo off
setlocal
cd /d "%~dp0"
set DOTNET_NOLOGO=1& set DOTNET_CLI_TELEMETRY_OPTOUT=1& set DOTNET_GENERATE_ASPNET_CERTIFICATE=false& set DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=1
where /q dotnet || (echo The .NET SDK 10 is missing: https://dotnet.microsoft.com/download & exit /b 1)
set detail=quiet
rem The first time it tells how far it is.
if not exist artifacts\content\assets.txt set detail=minimal
dotnet build Tomoshibi.slnx -c Release -p:Checks=true -v %detail% -nologo -nodeReuse:false || exit /b 1
rem All walks together would draw a hundred pictures that nobody looks at.
if "%~1"=="" set TOMOSHIBI_PICTURES=few
dotnet test tests -c Release --no-build --nologo %*
